/*
 * Offers a button that opens the browser's file selection through a hidden input, and hands the
 * chosen files to the page's shared uploads. The button and the "/files/new" URL click the same
 * input, so both ways end in `uploadSelected`.
 */
import { Add20Regular } from "@fluentui/react-icons";
import { useEffect, useRef, type ChangeEvent } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { buttonColors } from "#kit/menu/menuItems.ts";
import { useFilesPage } from "./FilesModule.tsx";

/** Selects files to upload to the current folder. The URL "/files/new", to which the menu links, opens the selection at once. */
export function FilesAddButton() {
  const { t } = useTranslation("files");
  const { currentLocation, uploads } = useFilesPage();
  const { pathname, key } = useLocation();
  const navigate = useNavigate();
  const input = useRef<HTMLInputElement>(null);
  const isUploadUrl = pathname === "/files/new";

  // `key` changes with each navigation, so following the menu link again while already at
  // "/files/new" opens the selection once more. The pathname alone would not change.
  useEffect(() => {
    if (isUploadUrl) input.current!.click();
  }, [isUploadUrl, key]);

  async function uploadSelected({ target }: ChangeEvent<HTMLInputElement>) {
    // Copies the files into an array first, because clearing the input's value below also empties
    // its `FileList`.
    const selected = [...(target.files ?? [])];
    // allows the same files to be selected again
    target.value = "";
    if (!currentLocation || !selected.length) return;
    // Replaces the history entry, so that going back does not return to "/files/new" and open the
    // selection again.
    if (isUploadUrl) void navigate("/files", { replace: true });
    await uploads.send(selected, currentLocation);
  }
  return (
    <>
      <TooltipIconButton
        title={t("files:pages.list.tooltip.addFile")}
        onClick={() => input.current!.click()}
        buttonProps={{ className: buttonColors.primary, disabled: !currentLocation }}
      >
        {uploads.uploadingFiles.length ? <Spinner size={20} color="inherit" /> : <Add20Regular />}
      </TooltipIconButton>
      <input ref={input} type="file" multiple hidden onChange={uploadSelected} aria-label={t("files:pages.list.tooltip.addFile")} />
    </>
  );
}
