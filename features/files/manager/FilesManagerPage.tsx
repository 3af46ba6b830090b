/*
 * Combines the file manager's parts into one page: the frame, the toolbar with path or search, the
 * grid of tiles and the details panel. Files, folders and uploads come from the shared
 * `useFilesPage`, while the selected file and the open states are local. A press on a tile either
 * opens the file or shows its details, as `useTilePress` decides. Pictures open through the URL,
 * and other files through `useFileView`.
 */
import { Info20Regular, Search20Regular } from "@fluentui/react-icons";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useRecord } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { FilesActionMenu } from "../attachments/FilesActionMenu.tsx";
import { FileTile } from "../attachments/FileTile.tsx";
import { tileIdOf } from "../attachments/TileFrame.tsx";
import { files as filesStore, type FileRecord } from "../store.ts";
import { useFileView } from "../view.ts";
import { FilesAddButton } from "./FilesAddButton.tsx";
import { FilesBreadcrumbs } from "./FilesBreadcrumbs.tsx";
import { FilesFrame } from "./FilesFrame.tsx";
import { FilesGrid } from "./FilesGrid.tsx";
import { FilesInfoBox } from "./FilesInfoBox.tsx";
import { useFilesPage } from "./FilesModule.tsx";
import { FolderTile, SystemFolderTile } from "./FolderTile.tsx";
import { OpenFile } from "./OpenFile.tsx";
import { filesUrl, isSameLocation, systemFolders } from "./location.ts";
import { useTilePress } from "./useTilePress.ts";
import type { UploadingFile } from "./useUploads.ts";

/**
 * "nearest" scrolls as little as possible and does nothing if the element is already in view.
 */
const scrollToElement = (element: HTMLElement | null) => element?.scrollIntoView({ block: "nearest" });

/** Tile of a file that is being uploaded. The first of several scrolls into view, since many folders can be above it. */
const UploadTile = ({ name, isFirst }: Pick<UploadingFile, "name" | "isFirst">) => (
  <li
    ref={isFirst ? scrollToElement : undefined}
    aria-busy
    className="flex min-h-52 min-w-0 flex-col items-center justify-center gap-3 rounded-lg border border-dashed border-line p-4"
  >
    <Spinner />
    <span className="max-w-full truncate text-muted">{name}</span>
  </li>
);

/** Shows the company's files, the user's own, or the contents of a folder. */
export function FilesManagerPage() {
  const { t } = useTranslation("files");
  const { list, folders, currentLocation, systemFolder, uploads, reloadFiles } = useFilesPage();
  // Controls both ways of uploading, the button and dropping files. System folders accept neither,
  // whatever the permissions are.
  const canUpload = useCan()("files.module.write") && !systemFolder;
  const view = useFileView();
  const navigate = useNavigate();
  const press = useTilePress();
  const [detailsId, setDetailsId] = useState<string>();
  const [isInfoOpen, setInfoOpen] = useState(false);
  // Only the id is kept in the state, and the record is looked up at each render. If it is no
  // longer found, `details` is empty, which hides the info button and closes the panel.
  const details = useRecord<FileRecord>("file", detailsId, filesStore.joins);
  // starts with the search field if a search is still active
  const [isSearching, setSearching] = useState(!!list.search);
  const text = (name: string) => t(`files:pages.list.${name}`);

  // A selection belongs to the tiles on screen, so another location or type filter clears it.
  // Typing in the search does not. React compares `currentLocation` by reference, so it must stay
  // the same object while the location is unchanged.
  useEffect(() => {
    setDetailsId(undefined);
    setInfoOpen(false);
  }, [currentLocation, list.filters.types]);

  // opening the panel moves the tiles, so the selected one is scrolled into view
  useEffect(() => {
    // Looks the tile up by its id in the page. The condition is falsy if the panel is closed,
    // nothing is selected or the tile is not rendered, and then there is nothing to observe.
    const tile = isInfoOpen && detailsId && document.getElementById(tileIdOf(detailsId))?.closest("li");
    if (!tile) return;
    // The observer reports once at the start and again whenever the tile's size changes, so the
    // tile stays in view while the grid adapts to the panel.
    const observer = new ResizeObserver(() => scrollToElement(tile));
    observer.observe(tile);
    return () => observer.disconnect();
  }, [isInfoOpen, detailsId]);

  // Used by a press on a tile and by the tile's menu. It opens the panel even if the same file was
  // already selected.
  function showDetails(id: string) {
    setDetailsId(id);
    setInfoOpen(true);
  }
  const urlOf = (id: string) => (currentLocation ? filesUrl(currentLocation, id) : "");
  function open({ id, mimetype }: FileRecord) {
    // Puts the picture's id into the URL of the current location. Replacing the entry means that
    // one step back leaves the folder instead of going through the pictures viewed.
    if (mimetype.startsWith("image/")) void navigate(urlOf(id), { replace: true });
    else view.open(id);
  }

  // A search of spaces counts as none, and so does a missing or empty list of types.
  const isUnfiltered = !list.search.trim() && !(list.filters.types as string[] | undefined)?.length;
  // True only at the top of the section, as its subfolders have a `folderId`. System folders are
  // listed nowhere else.
  const isHome = currentLocation?.section === "home" && !currentLocation.folderId;
  // The order here is the order on screen: system folders, folders, uploads, and then the files
  // that the grid adds. Folders are hidden during a search or filter, but uploads are not. An
  // upload that continues after the user has moved to another folder is shown only in the folder
  // it goes to.
  const leadingTiles = [
    ...(isUnfiltered && isHome ? systemFolders.map((id) => <SystemFolderTile key={id} id={id} />) : []),
    ...(isUnfiltered ? folders.list.map((folder) => <FolderTile key={folder.id} item={folder} />) : []),
    ...uploads.uploadingFiles
      .filter((file) => currentLocation && isSameLocation(file.location, currentLocation))
      .map((file) => <UploadTile key={file.id} {...file} />),
  ];
  // The count is omitted while the list still belongs to another location, so that the old number
  // does not appear under the new path.
  return (
    <FilesFrame
      count={list.isAt(currentLocation) ? list.total : undefined}
      status={list.status}
      canAddFolders={!systemFolder}
      addButton={canUpload && <FilesAddButton />}
      onDropFiles={canUpload && currentLocation ? (dropped) => void uploads.send(dropped, currentLocation) : undefined}
      toolbar={
        <>
          {isSearching ? (
            <SearchField
              placeholder={text("inputPlaceholder.search")}
              search={list.search}
              onChange={list.updateSearch}
              inputProps={{ autoFocus: true }}
              className="border-b-0"
            />
          ) : (
            <FilesBreadcrumbs />
          )}
          <TooltipIconButton
            title={text("tooltip.search")}
            onClick={() => setSearching(!isSearching)}
            buttonProps={{ "aria-pressed": isSearching, className: list.search ? "text-accent-ink" : "" }}
          >
            <Search20Regular />
          </TooltipIconButton>
          {details && (
            <TooltipIconButton
              title={text("tooltip.info")}
              onClick={() => setInfoOpen(!isInfoOpen)}
              buttonProps={{ "aria-expanded": isInfoOpen }}
            >
              <Info20Regular />
            </TooltipIconButton>
          )}
        </>
      }
      rightDrawer={{
        open: isInfoOpen && !!details,
        // there is a panel, even while it is closed
        isExist: true,
        width: "medium",
        alwaysShowClose: true,
        toolbar: {
          children: <b className="block truncate text-ink">{details?.name}</b>,
          // Closing keeps the selected id, so the info button stays and can reopen the panel for
          // the same file.
          onRightDrawer: () => setInfoOpen(false),
        },
        children: details && <FilesInfoBox file={details} />,
      }}
    >
      <FilesGrid
        leadingTiles={leadingTiles}
        tile={(file) => (
          <FileTile
            key={file.id}
            item={file}
            isCurrent={file.id === detailsId && isInfoOpen}
            onClick={(event) => press(event, { open: () => open(file), showDetails: () => showDetails(file.id) })}
            menu={
              <FilesActionMenu
                item={file}
                url={urlOf(file.id)}
                onInfo={() => showDetails(file.id)}
                afterRemove={() => void reloadFiles()}
              />
            }
          />
        )}
      />
      <OpenFile />
    </FilesFrame>
  );
}
