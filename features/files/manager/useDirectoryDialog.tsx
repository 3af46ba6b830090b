/*
 * Opens a modal around a form whose code is imported separately from this module, with an empty
 * block shown while that code is still loading.
 */
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { FilesDirectoryFormProps } from "./FilesDirectoryForm.tsx";

const FilesDirectoryForm = lazyNamed(() => import("./FilesDirectoryForm.tsx"), "FilesDirectoryForm");
// Runs once when this module is first imported, not at each opening of the dialog.
loadWhenIdle(FilesDirectoryForm.preload);

/** Opens the dialog that creates or renames a folder. */
export function useDirectoryDialog() {
  const { t } = useTranslation("files");
  const { open } = useModalManager();
  // `folder` decides the mode: with it, the id is "edit-directory" and the title key ends in
  // "edit", otherwise "add-directory" and "add".
  return (props: FilesDirectoryFormProps) =>
    open({
      id: props.folder ? "edit-directory" : "add-directory",
      title: t(`files:modals.directory.title.${props.folder ? "edit" : "add"}`),
      component: (
        <Suspense fallback={<div className="h-20" />}>
          <FilesDirectoryForm {...props} />
        </Suspense>
      ),
      buttons: [
        { title: t("files:modals.directory.buttons.cancel"), action: "close", variant: "outlined" },
        { title: t("files:modals.directory.buttons.submit"), action: "submit", variant: "contained" },
      ],
    });
}
