/*
 * Renders folders as tiles with a menu, both for ordinary folders and for system folders. The two
 * exported components differ in name and footer, and in whether they pass on a folder record; a
 * shared tile does the rest. Opening goes through the router, while renaming and deleting end by
 * reloading the shared lists from `useFilesPage`.
 */
import { Delete20Regular, Folder48Regular, FolderOpen20Regular, LockClosed16Regular, Rename20Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { TileFrame } from "../attachments/TileFrame.tsx";
import { useFolderOperations, type FolderRecord } from "./directories.ts";
import { useDirectoryDialog } from "./useDirectoryDialog.tsx";
import { useFilesPage } from "./FilesModule.tsx";
import type { SystemFolder } from "./location.ts";
import { useTilePress } from "./useTilePress.ts";

const texts = "files:components.directoryItem";
const folderIcon = <Folder48Regular className="text-muted" />;
/**
 * Used by both the press on a tile and the menu's open entry, so that they lead to the same
 * address.
 */
const folderUrl = (id?: string) => `/files/folders/${id}`;

/** Shows a folder with files from other parts of the product, such as photos. It cannot be changed. */
export function SystemFolderTile({ id }: { id: SystemFolder }) {
  // Passes no `item`, which is what leaves only opening in the menu. The id serves as the folder's
  // URL segment and as the key of its translated name.
  const { t } = useTranslation("files");
  return (
    <Tile
      id={id}
      name={t(`files:components.systemFolders.${id}`)}
      footer={
        <>
          <LockClosed16Regular /> {t(`${texts}.system`)}
        </>
      }
    />
  );
}

export function FolderTile({ item }: { item: FolderRecord }) {
  const { t } = useTranslation("files");
  return (
    <Tile
      id={item.id}
      name={item.name}
      item={item}
      footer={
        <>
          {t(`${texts}.updatedAt`)} <RelativeTimeText value={item.updatedAt} />
        </>
      }
    />
  );
}

/**
 * `item` is absent for system folders. Code that uses it has to allow for that, as the menu does
 * with `!!item`.
 */
type TileProps = { id: string; name: string; item?: FolderRecord; footer: ReactNode };

function Tile({ id, name, item, footer }: TileProps) {
  const navigate = useNavigate();
  const press = useTilePress();
  // Handed to `press` together with the event instead of being called directly, so `press` decides
  // what a press does.
  const open = () => void navigate(folderUrl(id));
  return (
    <TileFrame id={id} name={name} menu={<FolderMenu id={id} item={item} />} onClick={(event) => press(event, { open })} footer={footer}>
      {folderIcon}
    </TileFrame>
  );
}

const menuTexts = "files:components.directoryActionMenu";

/**
 * Renaming and deleting need a record, and deleting also needs the write permission. The menu
 * reads the shared state, so tiles can only be rendered inside `FilesModule`.
 */
function FolderMenu({ id, item }: Pick<TileProps, "id" | "item">) {
  const { t } = useTranslation("files");
  const can = useCan();
  const openDialog = useDirectoryDialog();
  const { remove } = useFolderOperations();
  const { folders, reloadFiles } = useFilesPage();

  async function deleteFolder() {
    // The files, and with them the statistics, are reloaded only if the removal succeeded. The
    // folders are reloaded either way, so that after a failure the tiles show what the server has
    // now, for instance when someone else was faster. Neither reload is awaited.
    if (await remove(id)) void reloadFiles();
    void folders.load();
  }
  return (
    <ActionsMenu
      id={id}
      items={[
        { type: "url", text: t(`${menuTexts}.open`), icon: <FolderOpen20Regular />, isDefault: true, url: folderUrl },
        {
          type: "action",
          text: t(`${menuTexts}.rename`),
          icon: <Rename20Regular />,
          show: !!item,
          // Saving reloads the folders alone, not the files or statistics.
          action: () => openDialog({ folder: item, onSaved: folders.load }),
        },
        { type: "divider" },
        {
          type: "action",
          text: t(`${menuTexts}.delete`),
          icon: <Delete20Regular />,
          color: "error",
          isDelete: true,
          subject: item?.name,
          show: !!item && can("files.module.write"),
          action: deleteFolder,
        },
      ]}
    />
  );
}
