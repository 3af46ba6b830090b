import Button from "@mui/material/Button";
import { useDeferredValue, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useRestoredPages } from "#core/navigation/restoreScroll.ts";
import { hasFilters } from "#core/requests/query.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import type { FileRecord } from "../store.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { FocusOnFolderChange } from "./FocusOnFolderChange.tsx";

type FilesGridProps = {
  /** Tiles of folders and uploads, shown before the files. */
  leadingTiles?: ReactNode[];
  tile: (file: FileRecord) => ReactNode;
};

/** Shows the files of a location as tiles, page by page. */
export function FilesGrid({ leadingTiles = [], tile }: FilesGridProps) {
  const { t } = useTranslation("core");
  const { list, folders, currentLocation, currentFolder, lastDisplayed, reload } = useFilesPage();
  const isTrash = currentLocation?.section === "trash";
  // while another location opens, the list still contains the files of the previous one
  const isHere = ({ trashedAt }: Partial<FileRecord>) => trashedAt === undefined || isTrash === !!trashedAt;
  // after a file was moved, servers that send `trashedAt` do not have to send the list again
  const files = list.isAt(currentLocation) ? list.list.filter(isHere) : [];
  const isFiltered = !!list.search.trim() || hasFilters(list.filters);
  const isFailed = currentFolder.isFailed || (!!currentLocation && list.status === "error");
  const areFilesLoaded = files.length > 0 || (list.isAt(currentLocation) && list.isUpToDate);
  const isWaiting = !isFailed && (folders.isPending || !areFilesLoaded);
  const hasTiles = files.length > 0 || leadingTiles.length > 0;
  const showsEmptyState = !isWaiting && (isFailed ? files.length === 0 : !hasTiles);

  const hasMore = files.length > 0 && files.length < list.total;
  useRestoredPages(list.page, hasMore && list.status !== "loading" ? list.loadMore : undefined);

  const { folderId } = currentLocation ?? {};
  // `currentFolder.path` is empty for system folders
  const path = folderId ? [folderId, ...currentFolder.path.map(({ id }) => id).toReversed()] : [];

  // typing in the search takes precedence over rendering tiles
  return useDeferredValue(
    <div className="min-h-0 flex-1 overflow-y-auto p-3 lg:p-4">
      {(isWaiting || hasTiles) && (
        <RemovableRows className="grid grid-cols-2 gap-2 sm:grid-cols-[repeat(auto-fill,minmax(200px,1fr))] lg:gap-3">
          {leadingTiles}
          {isWaiting
            ? Array.from({ length: 8 }, (_, index) => <li key={index} aria-hidden className="h-52 animate-pulse rounded-lg bg-skeleton" />)
            : files.map(tile)}
        </RemovableRows>
      )}
      {showsEmptyState && <EmptyList {...{ isFailed, isFiltered }} onReload={reload} />}
      {hasMore && (
        <Button
          variant="outlined"
          fullWidth
          className="mt-3"
          disabled={list.status === "loading"}
          startIcon={list.status === "loading" && <Spinner size={16} />}
          onClick={list.loadMore}
        >
          {t("core:modals.selectModal.buttonLabel.loadMore")}
        </Button>
      )}
      <FocusOnFolderChange
        {...{ currentLocation, path, lastDisplayed }}
        isReady={!isWaiting && !isFailed && folders.isLoaded && currentFolder.isPathLoaded}
      />
    </div>,
  );
}
