/*
 * Builds the action menu for one attached file: view, info, edit, download and delete. Flags from
 * the caller and permission checks together decide which entries are shown. The view, download and
 * delete hooks act on the file's id, while info, edit and an overridden delete hand the whole file
 * back to the caller.
 */
import { ArrowDownload20Regular, Delete20Regular, Edit20Regular, Eye20Regular, Info20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { PermissionQuery } from "#core/session/can.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { MenuColor } from "#kit/menu/types.ts";
import { viewableDocumentMimeTypes } from "../fileTypes.ts";
import type { AttachedFile } from "../store.ts";
import { useFileCommands } from "../useFileCommands.ts";
import { useFileDownload } from "../useFileDownload.ts";
import { useFileView } from "../view.ts";

export type FilesListViewActionMenuProps = {
  item: AttachedFile;
  color?: MenuColor;
  onInfo?: (file: AttachedFile) => void;
  onEdit?: (file: AttachedFile) => void;
  /**
   * Removes the file from its record. If omitted, the file itself is deleted permanently, which requires "files.module.write" unless
   * `permissionsDelete` is set.
   */
  onDelete?: (file: AttachedFile) => void;
  /**
   * Edit and delete stay hidden unless the caller turns them on, whereas download is shown unless
   * it is turned off.
   */
  withEdit?: boolean;
  withDelete?: boolean;
  withDownload?: boolean;
  permissionsView?: PermissionQuery;
  permissionsDelete?: PermissionQuery;
  permissionsDownload?: PermissionQuery;
};

const texts = "files:components.listViewActionMenu.title";

/** Shows the actions for a file that belongs to a record. */
export function FilesListViewActionMenu(props: FilesListViewActionMenuProps) {
  const { item, color, onInfo, onEdit, onDelete, withEdit = false, withDelete = false, withDownload = true } = props;
  // Defaults in destructuring also apply to props passed explicitly as undefined, so a parent can
  // forward its own optional permissions without checking them first.
  const { permissionsView = "files.module.read", permissionsDelete } = props;
  const { permissionsDownload = "files.information.other.download" } = props;
  const { t } = useTranslation("files");
  const can = useCan();
  const view = useFileView();
  const download = useFileDownload();
  const { removeMany } = useFileCommands();
  // An explicit permission wins. Otherwise the check depends on what deleting means: with
  // `onDelete` there is no check here, since the caller handles the removal, and without it the
  // permission for permanent deletion is required.
  const deletePermission = permissionsDelete ?? (onDelete ? undefined : "files.module.write");
  return (
    <ActionsMenu
      id={item.id}
      color={color}
      items={[
        {
          type: "action",
          text: t(`${texts}.view`),
          icon: <Eye20Regular />,
          isDefault: true,
          show: can(permissionsView) && viewableDocumentMimeTypes.includes(item.mimetype),
          // The entry needs a MIME type listed in `viewableDocumentMimeTypes` as well as the
          // permission, so other files get no view command.
          action: () => view.open(item.id),
        },
        { type: "action", text: t(`${texts}.info`), icon: <Info20Regular />, show: can(permissionsView), action: () => onInfo?.(item) },
        { type: "action", text: t(`${texts}.edit`), icon: <Edit20Regular />, show: withEdit, action: () => onEdit?.(item) },
        {
          type: "action",
          text: t(`${texts}.download`),
          icon: <ArrowDownload20Regular />,
          show: withDownload && can(permissionsDownload),
          action: () => download(item.id),
        },
        {
          type: "action",
          text: t(`${texts}.delete`),
          icon: <Delete20Regular />,
          color: "error",
          isDelete: true,
          subject: item.name,
          show: withDelete && (!deletePermission || can(deletePermission)),
          // This must stay in step with `deletePermission`, which tests the same `onDelete` to
          // choose the required permission.
          action: () => (onDelete ? onDelete(item) : removeMany([item.id])),
        },
      ]}
    />
  );
}
