import Button from "@mui/material/Button";
import { useDeferredValue, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useRestoredPages } from "#core/navigation/restoreScroll.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import type { FileRecord } from "../store.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { FocusOnFolderChange } from "./FocusOnFolderChange.tsx";

type FilesGridProps = {
  /** Tiles shown before the files. */
  before?: ReactNode[];
  tile: (file: FileRecord) => ReactNode;
};

/** Shows the files of a location as tiles, page by page. */
export function FilesGrid({ before = [], tile }: FilesGridProps) {
  const { t } = useTranslation("core");
  const { list, folders, currentLocation, current, lastShown, reload } = useFilesPage();
  // until the location has changed, the list contains the files of the previous one
  const files = list.isAt(currentLocation)
    ? list.list.filter(({ trashedAt }) => !!trashedAt === (currentLocation?.navigation === "trash"))
    : [];
  const isNarrowed = !!list.search.trim() || Object.keys(list.filters).length > 0;
  const isFailed = current.isFailed || (!!currentLocation && list.status === "error");
  const areFilesLoaded = files.length > 0 || (list.isAt(currentLocation) && list.isUpToDate);
  const isWaiting = !isFailed && (folders.isPending || !areFilesLoaded);

  const hasMore = files.length > 0 && files.length < list.total;
  useRestoredPages(list.page, hasMore && list.status !== "loading" ? list.loadMore : undefined);

  const path = currentLocation?.directory ? [currentLocation.directory, ...current.path.map(({ id }) => id).toReversed()] : [];

  // typing in the search takes precedence over rendering tiles
  return useDeferredValue(
    <div className="min-h-0 flex-1 overflow-y-auto p-3 lg:p-4">
      {(isWaiting || files.length > 0 || before.length > 0) && (
        <ul className="grid grid-cols-2 gap-2 sm:grid-cols-[repeat(auto-fill,minmax(200px,1fr))] lg:gap-3">
          {before}
          {isWaiting
            ? Array.from({ length: 8 }, (_, index) => <li key={index} aria-hidden className="h-52 animate-pulse rounded-lg bg-skeleton" />)
            : files.map(tile)}
        </ul>
      )}
      {!isWaiting && !files.length && (isFailed || !before.length) && <EmptyList {...{ isFailed, isNarrowed }} onReload={reload} />}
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
        {...{ currentLocation, path }}
        last={lastShown}
        isReady={!isWaiting && !isFailed && folders.isLoaded && current.isPathLoaded}
      />
    </div>,
  );
}
