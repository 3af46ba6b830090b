import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { createContext, use, useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useLocation } from "react-router";
import { isUpToDate } from "#core/entity/isUpToDate.ts";
import { useChangeEffect, useMountEffect } from "#core/hooks/useChangeEffect.ts";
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
  const { folderId, fileId } = parsedUrl;
  const system = isSystemFolder(folderId) ? folderId : undefined;
  const current = useCurrentFolder(system ? undefined : folderId);
  const found = filesLocation(parsedUrl, previous.navigation, current.folder);
  const { navigation, directory } = found ?? {};
  const currentLocation = useMemo<FilesLocation | undefined>(
    () => navigation && { navigation, ...(directory && { directory }) },
    [navigation, directory],
  );
  return { currentLocation, system, fileId, current };
}

function useFilesState() {
  const list = useFilesList({ background: true });
  const folders = useFileDirectoriesList({ background: true });
  const { load: requestStatistics } = useStatisticsRequests();
  const { currentLocation, system, fileId, current } = useLocationFromUrl(list.location);
  const { key } = useLocation();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  const [isPanelOpen, setPanelOpen] = useState(!isNarrow);
  const lastShown = useRef<DisplayedFolder>(undefined);
  const [tab, setTab] = useState<"navigation" | "filters">("navigation");

  const latest = useLatest({ list, folders });
  const largestFile = useRef<number>(undefined);
  const loadStatistics = useCallback(async () => {
    const statistics = await requestStatistics({ groupBy: "assignments" });
    if (statistics) largestFile.current = statistics.largestFile;
  }, [requestStatistics]);
  const refresh = useCallback(
    (fromStart?: boolean) => {
      void loadStatistics();
      return latest.current.list.reload(fromStart);
    },
    [loadStatistics, latest],
  );
  const uploads = useUploads(
    useCallback(() => refresh(true), [refresh]),
    largestFile,
  );

  const showLocation = useEffectEvent(() => {
    if (!currentLocation || currentLocation.navigation === "storage") return;
    list.show(currentLocation, wasRequested("/files", key));
    return () => list.stopAutoload();
  });
  useLayoutEffect(() => showLocation(), [currentLocation]);
  useChangeEffect(() => {
    if (!currentLocation || !hasFolders(currentLocation)) return;
    folders.setAutoload(true, { isLoaded: true });
    folders.updateFilters(foldersAt(currentLocation));
    if (!wasRequested("/files/directories", key)) void folders.load();
    return () => folders.setAutoload(false);
  }, [currentLocation]);
  useEffect(() => void loadStatistics(), [loadStatistics]);
  // on narrow pages the panel covers the files, so it closes after a selection
  useEffect(() => {
    if (isNarrow) setPanelOpen(false);
  }, [isNarrow, currentLocation]);

  const areFoldersLoaded =
    !currentLocation || !hasFolders(currentLocation) || (isSame(folders.filters, foldersAt(currentLocation)) && isUpToDate(folders));

  return {
    list,
    currentLocation,
    system,
    fileId,
    current,
    lastShown,
    uploads,
    refresh,
    folders: {
      ...folders,
      isLoaded: areFoldersLoaded,
      /** Folders come before the files, which would otherwise move when they appear. */
      isPending: !areFoldersLoaded && folders.status !== "error",
      list: folders.list.filter(
        ({ parent, location }) =>
          !system && location === currentLocation?.navigation && (parent?.id ?? undefined) === currentLocation.directory,
      ),
    },
    reload() {
      if (current.isFailed) return current.reload();
      void folders.load();
      return refresh();
    },
    /** Reloads after others changed files or folders. */
    sync() {
      void current.sync();
      if (currentLocation && !system) void folders.load();
      return refresh();
    },
    panel: { isOpen: isPanelOpen, toggle: () => setPanelOpen(!isPanelOpen), tab, setTab },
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
  const { fileId, sync, refresh } = state;
  // others may upload, move and delete many files at once
  const refreshLater = useDebouncedCallback(refresh);
  const syncLater = useDebouncedCallback(sync);
  const title = t("files:navMenu.files");

  const { navigation = "home" } = state.currentLocation ?? {};
  const sectionTitle = navigation === "home" ? null : t(`files:components.filesNavigation.${navigation}`);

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
  useChangeEffect(() => {
    if (fileId && !get(fileId)) void load(fileId, { background: false });
  }, [fileId]);
  useServerEvents({ "files:item.update": refreshLater, "files:list.update": syncLater, [streamReopened]: syncLater });

  return (
    <FilesContext value={state}>
      <Outlet />
    </FilesContext>
  );
}
