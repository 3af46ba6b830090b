/*
 * Builds the menu of a file from its type, its place and the user's permissions. All actions are
 * listed in one array, and `show` decides which of them appear. `isInTrash` separates two sets:
 * outside the trash a file can be moved there, inside it can be restored or deleted for good.
 * Commands that take the file out of the current list report to `afterRemove` when they succeed.
 */
import {
  ArrowDownload20Regular,
  ArrowUndo20Regular,
  BinRecycle20Regular,
  Delete20Regular,
  Eye20Regular,
  Info20Regular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { PermissionQuery } from "#core/session/can.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { MenuColor } from "#kit/menu/types.ts";
import type { Id } from "#common/api.ts";
import { viewableMimeTypes } from "../fileTypes.ts";
import type { AttachedFile } from "../store.ts";
import { useFileCommands } from "../useFileCommands.ts";
import { useFileDownload } from "../useFileDownload.ts";
import { useFileView } from "../view.ts";

export type FilesActionMenuProps = {
  item: Pick<AttachedFile, "id" | "name" | "mimetype">;
  color?: MenuColor;
  /** URL at which the viewer shows this picture. If omitted, pictures cannot be opened from here. */
  url?: string;
  /** Whether the file is in the trash, from where it can be restored or deleted permanently. */
  isInTrash?: boolean;
  /**
   * Without this callback there is no entry for information, and files in the trash never have
   * one.
   */
  onInfo?: () => void;
  /** Called after the file was removed from the list. */
  afterRemove?: () => void;
  permissionsView?: PermissionQuery;
  permissionsDelete?: PermissionQuery;
  permissionsDownload?: PermissionQuery;
};

/**
 * Common start of the translation keys below.
 */
const texts = "files:components.actionMenu";

/** Shows the actions for a file in a grid. */
export function FilesActionMenu(props: FilesActionMenuProps) {
  const { item, color, url, isInTrash = false, onInfo, afterRemove } = props;
  // The defaults apply where the caller passes no permission of its own. Restoring and deleting
  // permanently do not use these props: they always require "files.module.write".
  const { permissionsView = "files.module.read", permissionsDelete = "files.module.write" } = props;
  const { permissionsDownload = "files.information.other.download" } = props;
  const { t } = useTranslation("files");
  const can = useCan();
  const view = useFileView();
  const download = useFileDownload();
  const { moveToTrash, restore, removeMany } = useFileCommands();
  const isPicture = item.mimetype.startsWith("image/");
  // Both conditions must hold, so a picture whose type is not in the list cannot be opened either,
  // even with a `url`.
  const canView = can(permissionsView) && viewableMimeTypes.includes(item.mimetype);
  // The commands resolve with the id of the file, or with undefined if nothing was removed. In
  // that case `afterRemove` is not called, so the caller does not drop a file that is still there.
  const notifyAfter = (removal: Promise<Id | undefined>) => void removal.then((removedId) => removedId && afterRemove?.());
  // Shared by the two entries for viewing. One requires a picture and the other excludes it, so at
  // most one of them is visible and the menu has a single default action.
  const viewAction = { text: t(`${texts}.title.view`), icon: <Eye20Regular />, isDefault: true };
  return (
    <ActionsMenu
      id={item.id}
      color={color}
      items={[
        { ...viewAction, type: "url", show: canView && isPicture && !!url, url: () => url! },
        { ...viewAction, type: "action", show: canView && !isPicture, action: () => view.open(item.id) },
        {
          type: "action",
          text: t(`${texts}.title.info`),
          icon: <Info20Regular />,
          show: !!onInfo && !isInTrash && can(permissionsView),
          action: onInfo,
        },
        {
          type: "action",
          text: t(`${texts}.title.download`),
          icon: <ArrowDownload20Regular />,
          show: can(permissionsDownload),
          // Depends on its permission alone, so a file in the trash can be downloaded as well.
          action: () => download(item.id),
        },
        {
          type: "action",
          text: t(`${texts}.title.restore`),
          icon: <ArrowUndo20Regular />,
          show: isInTrash && can("files.module.write"),
          // A restored file leaves the trash, so for the list shown there this counts as a removal
          // too.
          action: () => notifyAfter(restore(item.id)),
        },
        { type: "divider" },
        {
          type: "action",
          text: t(`${texts}.title.moveToTrash`),
          title: `${t(`${texts}.title.moveToTrash`)}: ${item.name}`,
          message: t(`${texts}.message.moveToTrash`),
          icon: <BinRecycle20Regular />,
          color: "error",
          isDelete: true,
          show: !isInTrash && can(permissionsDelete),
          // Can be undone with the restore action, unlike the deletion below.
          action: () => notifyAfter(moveToTrash(item.id)),
        },
        {
          type: "action",
          text: t(`${texts}.title.delete`),
          icon: <Delete20Regular />,
          color: "error",
          isDelete: true,
          subject: item.name,
          show: isInTrash && can("files.module.write"),
          // The command takes a list of ids, so the single file is wrapped in an array.
          action: () => notifyAfter(removeMany([item.id])),
        },
      ]}
    />
  );
}
