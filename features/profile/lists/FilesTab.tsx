/*
 * Shows the files from the profile record and, for users with the write permission, wraps them in
 * an upload area. Dropped files and files picked through the hidden input both end in `send`,
 * which uploads them and remembers the local copies as previews. The list looks these up by file
 * id.
 */
import { ArrowUploadRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useRef, useState, type ChangeEvent } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListViewBox, useFileCommands } from "#features/files/public.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { NoDataPlaceholder } from "#kit/list/NoDataPlaceholder.tsx";
import type { Profile } from "../hooks.ts";
import { useOwnUploads } from "./useOwnUploads.ts";

/**
 * A file "report" with the format "pdf" becomes "report.pdf"; without a format the name stays as
 * it is.
 */
const withFormat = ({ name, format }: { name: string; format?: string | null }) => (format ? `${name}.${format}` : name);

/** Lists the user's own files. */
export function FilesTab({ item: { id, name, files } }: { item: Profile }) {
  const { t } = useTranslation("profile");
  const can = useCan();
  // Decides both whether files can be added and whether the rows get a delete handler.
  const canChange = can("profile.information.files.write");
  const { removeMany } = useFileCommands();
  const { uploadFiles, isSending } = useOwnUploads(id);
  // The real file input is hidden, so the visible button opens the file dialog through this ref.
  const input = useRef<HTMLInputElement>(null);
  // files that were just uploaded: their previews need no download
  const [previews, setPreviews] = useState<Record<Id, File>>({});

  async function send(selected: File[]) {
    const sent = await uploadFiles(selected);
    // Merges into the current state instead of a captured one, so two overlapping uploads both
    // keep their previews.
    setPreviews((current) => ({ ...current, ...sent }));
  }
  function handleSelect({ target }: ChangeEvent<HTMLInputElement>) {
    // Copies the files into an array first, because resetting the input's value below also empties
    // its file list.
    const selected = [...(target.files ?? [])];
    // allows the same file to be selected again
    target.value = "";
    void send(selected);
  }
  const list = files?.length ? (
    <FilesListViewBox
      fullList
      title=""
      files={files.map((file) => ({ ...file, name: withFormat(file) }))}
      permissionsView="profile.information.files.read"
      permissionsDownload={{ required: ["profile.files.download.write", "files.information.other.download"], compare: "some" }}
      permissionsDelete="profile.information.files.write"
      withDelete
      infoOf={(file) => ({ owner: name, preview: previews[file.id], onDelete: canChange ? () => removeMany([file.id]) : undefined })}
    />
  ) : (
    <NoDataPlaceholder />
  );
  // Read-only users get the bare list, with no drop zone or button. This return has to stay below
  // the hooks, which must run in the same order on every render.
  if (!canChange) return list;
  const text = t("profile:components.profileFileTabPanel.button.selectFiles");
  return (
    <DropZone label={text} onFiles={send} className="flex flex-col gap-2">
      <Button
        variant="outlined"
        size="large"
        fullWidth
        className="border-dashed!"
        startIcon={isSending ? <Spinner size={16} /> : <ArrowUploadRegular />}
        onClick={() => input.current!.click()}
      >
        {text}
      </Button>
      <input ref={input} type="file" multiple hidden onChange={handleSelect} />
      {list}
    </DropZone>
  );
}
