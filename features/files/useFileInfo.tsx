import { ArrowDownloadRegular, DeleteRegular, OpenRegular } from "@fluentui/react-icons";
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalActions } from "#kit/modal/types.ts";
import { viewableDocumentMimeTypes } from "./fileTypes.ts";
import type { AttachedFile } from "./store.ts";
import { useFileDownload } from "./useFileDownload.ts";
import { useFileView } from "./view.ts";

const FilesInfoModal = lazyNamed(() => import("./attachments/FilesInfoModal.tsx"), "FilesInfoModal");

export type FileInfoOptions = {
  /** The local picture, for a file that was just uploaded. */
  preview?: File | undefined;
  /** Name of the owner, if the record does not include it. */
  owner?: string;
  /** Shows a button to open the file, and one to download it if the user has these permissions. */
  permissionsDownload?: PermissionQuery;
  /** Shows a button that deletes the file without a confirmation and closes the dialog. */
  onDelete?: () => unknown;
  /** Additional actions by name, such as "close" on a page that has to remove the file from its URL. */
  actions?: ModalActions;
};

const id = "file-info";

/** Opens the dialog with a file's details. */
export function useFileInfo() {
  const { t } = useTranslation("files");
  const { open, close } = useModalManager();
  const can = useCan();
  const view = useFileView();
  const download = useFileDownload();

  return (file: AttachedFile, { preview, owner, permissionsDownload, onDelete, actions }: FileInfoOptions = {}) => {
    function remove() {
      void onDelete?.();
      close(id);
    }
    return open({
      id,
      title: t("files:modals.info.title"),
      component: (
        <Suspense fallback={<div className="h-60" />}>
          <FilesInfoModal file={file} preview={preview} owner={owner} />
        </Suspense>
      ),
      dialogProps: { maxWidth: "lg", fullWidth: true },
      toolbar: [
        ...(permissionsDownload && viewableDocumentMimeTypes.includes(file.mimetype)
          ? [{ icon: <OpenRegular fontSize={20} />, action: "view", label: t("files:components.listViewActionMenu.title.view") }]
          : []),
        ...(permissionsDownload && can(permissionsDownload)
          ? [
              {
                icon: <ArrowDownloadRegular fontSize={20} />,
                action: "download",
                label: t("files:components.listViewActionMenu.title.download"),
              },
            ]
          : []),
        ...(onDelete
          ? [
              {
                icon: <DeleteRegular fontSize={20} className="text-error" />,
                action: "delete",
                label: t("files:components.listViewActionMenu.title.delete"),
              },
            ]
          : []),
      ],
      actions: { view: () => view.open(file.id), download: () => void download(file.id), delete: remove, ...actions },
    });
  };
}
