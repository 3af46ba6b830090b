import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { createContext, use, useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useLocation } from "react-router";
import { isAnswered } from "#core/entity/isAnswered.ts";
import { useChangeEffect, useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { useDebouncedCallback } from "#core/hooks/useSoon.ts";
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
import type { DisplayedFolder } from "./FocusAtPlace.tsx";
import { hasFolders, isSystemFolder, filesLocation, readAddress, type FilesLocation } from "./place.ts";
import { useStatisticsRequests } from "./statistics.ts";
import { useCurrentFolder } from "./useCurrentFolder.ts";
import { useFilesList } from "./useFilesList.ts";
import { useUploads } from "./useUploads.ts";

/** Returns the location in the address once it is known. */
function usePlace(last: FilesLocation) {
  const { pathname } = useLocation();
  const address = readAddress(pathname);
  const { folderId, fileId } = address;
  const system = isSystemFolder(folderId) ? folderId : undefined;
  const current = useCurrentFolder(system ? undefined : folderId);
  const found = filesLocation(address, last.navigation, current.folder);
  const { navigation, directory } = found ?? {};
  const place = useMemo<FilesLocation | undefined>(
    () => navigation && { navigation, ...(directory && { directory }) },
    [navigation, directory],
  );
  return { place, system, fileId, current };
}

function useFilesState() {
  const list = useFilesList({ background: true });
  const folders = useFileDirectoriesList({ background: true });
  const { load: loadFigures } = useStatisticsRequests();
  const { place, system, fileId, current } = usePlace(list.place);
  const { key } = useLocation();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  const [isPanelOpen, setPanelOpen] = useState(!isNarrow);
  const lastShown = useRef<DisplayedFolder>(undefined);
  const [tab, setTab] = useState<"navigation" | "filters">("navigation");

  const latest = useLatest({ list, folders });
  const largestFile = useRef<number>(undefined);
  const readFigures = useCallback(async () => {
    const figures = await loadFigures({ groupBy: "assignments" });
    if (figures) largestFile.current = figures.largestFile;
  }, [loadFigures]);
  const refresh = useCallback(
    (fromStart?: boolean) => {
      void readFigures();
      return latest.current.list.reload(fromStart);
    },
    [readFigures, latest],
  );
  const uploads = useUploads(
    useCallback(() => refresh(true), [refresh]),
    largestFile,
  );

  const showPlace = useEffectEvent(() => {
    if (!place || place.navigation === "storage") return;
    list.show(place, wasRequested("/files", key));
    return () => list.stop();
  });
  useLayoutEffect(() => showPlace(), [place]);
  useChangeEffect(() => {
    if (!place || !hasFolders(place)) return;
    folders.setAutoload(true, { isLoaded: true });
    folders.updateFilters(foldersAt(place));
    if (!wasRequested("/files/directories", key)) void folders.load();
    return () => folders.setAutoload(false);
  }, [place]);
  useEffect(() => void readFigures(), [readFigures]);
  // on narrow pages the panel covers the files, so it closes after a selection
  useEffect(() => {
    if (isNarrow) setPanelOpen(false);
  }, [isNarrow, place]);

  const areFoldersKnown = !place || !hasFolders(place) || (isSame(folders.filters, foldersAt(place)) && isAnswered(folders));

  return {
    list,
    place,
    system,
    fileId,
    current,
    lastShown,
    uploads,
    refresh,
    folders: {
      ...folders,
      isKnown: areFoldersKnown,
      /** They come before the files, which would otherwise move when they appear. */
      isComing: !areFoldersKnown && folders.status !== "error",
      list: folders.list.filter(
        ({ parent, location }) => !system && location === place?.navigation && (parent?.id ?? undefined) === place.directory,
      ),
    },
    reload() {
      if (current.isFailed) return current.reload();
      void folders.load();
      return refresh();
    },
    /** Reloads after others changed files or folders. */
    follow() {
      void current.follow();
      if (place && !system) void folders.load();
      return refresh();
    },
    panel: { isOpen: isPanelOpen, toggle: () => setPanelOpen(!isPanelOpen), tab, setTab },
  };
}

const FilesContext = createContext<ReturnType<typeof useFilesState> | null>(null);
/** Returns the state shared by all pages of the file manager. */
export const useFilesPage = () => use(FilesContext)!;

/** Wraps the pages of the file manager, and loads the location in their address. */
export function FilesModule() {
  const { t } = useTranslation("files");
  const state = useFilesState();
  const { setTitle, clearTitle } = usePageTitle();
  const { setAllowScroll } = useLayout();
  const { closeAll } = useModalManager();
  const { load, get } = useFileOperations();
  const { fileId, follow, refresh } = state;
  // others may upload, move and delete many files at once
  const refreshSoon = useDebouncedCallback(refresh);
  const followSoon = useDebouncedCallback(follow);
  const title = t("files:navMenu.files");

  const { navigation = "home" } = state.place ?? {};
  const space = navigation === "home" ? null : t(`files:components.filesNavigation.${navigation}`);

  useEffect(() => setTitle([space, title]), [space, title, setTitle]);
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
  useServerEvents({ "files:item.update": refreshSoon, "files:list.update": followSoon, [streamReopened]: followSoon });

  return (
    <FilesContext value={state}>
      <Outlet />
    </FilesContext>
  );
}
