import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { createContext, use, useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useLocation } from "react-router";
import { isUpToDate } from "#core/entity/isUpToDate.ts";
import { useEffectOn, useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useLayout } from "#core/layout/useLayout.ts";
import { isSame } from "#core/lib/same.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { useFileOperations } from "../store.ts";
import { foldersAt, useFileDirectoriesList } from "./directories.ts";
import type { DisplayedFolder } from "./FocusOnFolderChange.tsx";
import { hasFolders, isSystemFolder, filesLocation, parseFilesUrl, type FilesLocation } from "./location.ts";
import { useStatisticsRequests } from "./statistics.ts";
import { useCurrentFolder } from "./useCurrentFolder.ts";
import { useFilesList } from "./useFilesList.ts";
import { useUploads } from "./useUploads.ts";

/** Returns the location in the URL. It is undefined until its folder is loaded. */
function useLocationFromUrl(previous: FilesLocation) {
  const { pathname } = useLocation();
  const parsedUrl = parseFilesUrl(pathname);
  const systemFolder = isSystemFolder(parsedUrl.folderId) ? parsedUrl.folderId : undefined;
  const currentFolder = useCurrentFolder(systemFolder ? undefined : parsedUrl.folderId);
  const { section, folderId } = filesLocation(parsedUrl, previous.section, currentFolder.folder) ?? {};
  const currentLocation = useMemo<FilesLocation | undefined>(
    () => section && { section, ...(folderId && { folderId }) },
    [section, folderId],
  );
  return { currentLocation, systemFolder, currentFolder, fileId: parsedUrl.fileId };
}

/** Loads the folders at a location. */
function useFoldersAt(currentLocation: FilesLocation | undefined) {
  const folders = useFileDirectoriesList({ background: true });
  const { key } = useLocation();
  const filters = currentLocation && hasFolders(currentLocation) ? foldersAt(currentLocation) : undefined;
  useEffectOn(() => {
    if (!filters) return;
    // `isLoaded` skips the automatic first request, since the folders are prefetched or requested below
    folders.setAutoload(true, { isLoaded: true });
    folders.updateFilters(filters);
    const isPrefetched = wasRequested("/files/directories", key);
    if (!isPrefetched) void folders.load();
    return () => folders.setAutoload(false);
  }, [currentLocation]);

  const isLoaded = !filters || (isSame(folders.filters, filters) && isUpToDate(folders));
  return {
    ...folders,
    isLoaded,
    /** Whether the files have to wait. Folders are displayed before them, and would move them by appearing later. */
    isPending: !isLoaded && folders.status !== "error",
    /** Empty while it contains the folders of the previous location. */
    list: isLoaded && filters ? folders.list : [],
  };
}

/** Loads the statistics. They contain the maximum size of an upload. */
function useStatistics() {
  const { load } = useStatisticsRequests();
  const maxFileSize = useRef<number>(undefined);
  const loadStatistics = useCallback(async () => {
    const statistics = await load({ groupBy: "assignments" });
    if (statistics) maxFileSize.current = statistics.largestFile;
  }, [load]);
  useEffect(() => void loadStatistics(), [loadStatistics]);
  return { maxFileSize, loadStatistics };
}

/** State of the panel with the sections and filters. On narrow pages it covers the files, so it closes after a selection. */
function usePanel(currentLocation: FilesLocation | undefined) {
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  const [isOpen, setOpen] = useState(!isNarrow);
  const [tab, setTab] = useState<"navigation" | "filters">("navigation");
  useEffect(() => {
    if (isNarrow) setOpen(false);
  }, [isNarrow, currentLocation]);
  return { isOpen, toggle: () => setOpen(!isOpen), tab, setTab };
}

function useFilesState() {
  const { key } = useLocation();
  const list = useFilesList({ background: true });
  const { currentLocation, systemFolder, currentFolder, fileId } = useLocationFromUrl(list.location);
  const folders = useFoldersAt(currentLocation);
  const { maxFileSize, loadStatistics } = useStatistics();
  const panel = usePanel(currentLocation);
  const lastDisplayed = useRef<DisplayedFolder>(undefined);

  const latestList = useLatest(list);
  const reloadFiles = useCallback(
    (options?: { fromStart: boolean }) => {
      void loadStatistics();
      return latestList.current.reload(options);
    },
    [loadStatistics, latestList],
  );
  const showUploaded = useCallback(() => reloadFiles({ fromStart: true }), [reloadFiles]);
  const uploads = useUploads(showUploaded, maxFileSize);

  const showLocation = useEffectEvent(() => {
    if (!currentLocation || currentLocation.section === "storage") return;
    list.show(currentLocation, { isPrefetched: wasRequested("/files", key) });
    return () => list.stopAutoload();
  });
  useLayoutEffect(() => showLocation(), [currentLocation]);

  return {
    list,
    currentLocation,
    systemFolder,
    currentFolder,
    fileId,
    folders,
    uploads,
    panel,
    lastDisplayed,
    reloadFiles,
    /** Reloads the page's data; after the folder in the URL failed to load, only that folder. */
    reload() {
      if (currentFolder.isFailed) return currentFolder.reload();
      void folders.load();
      return reloadFiles();
    },
    /** Reloads after others changed files or folders. */
    sync() {
      void currentFolder.sync();
      if (currentLocation && !systemFolder) void folders.load();
      return reloadFiles();
    },
  };
}

const FilesContext = createContext<ReturnType<typeof useFilesState> | null>(null);
/** Returns the state shared by all pages of the file manager. */
export const useFilesPage = () => use(FilesContext)!;

/** Wraps the pages of the file manager, and loads the location in their URL. */
export function FilesModule() {
  const { t } = useTranslation("files");
  const state = useFilesState();
  const { setTitle, clearTitle } = usePageTitle();
  const { setAllowScroll } = useLayout();
  const { closeAll } = useModalManager();
  const { load, get } = useFileOperations();
  const { fileId, sync, reloadFiles } = state;
  // debounced, since others may upload, move and delete many files at once
  const reloadFilesLater = useDebouncedCallback(reloadFiles);
  const syncLater = useDebouncedCallback(sync);
  const title = t("files:navMenu.files");

  const { section = "home" } = state.currentLocation ?? {};
  const sectionTitle = section === "home" ? null : t(`files:components.filesNavigation.${section}`);

  useEffect(() => setTitle([sectionTitle, title]), [sectionTitle, title, setTitle]);
  useMountEffect(() => {
    // opening pictures and paging through them must not scroll the page
    setAllowScroll(false);
    return () => {
      setAllowScroll(true);
      clearTitle();
      closeAll();
    };
  });
  useEffectOn(() => {
    // not in the background, so that an error page appears if the file in the URL is missing
    if (fileId && !get(fileId)) void load(fileId, { background: false });
  }, [fileId]);
  useServerEvents({ "files:item.update": reloadFilesLater, "files:list.update": syncLater, [streamReopened]: syncLater });

  return (
    <FilesContext value={state}>
      <Outlet />
    </FilesContext>
  );
}
