import type { PageVisit } from "#core/feature.ts";
import { prefetchList } from "#kit/section/prepared.ts";
import { files, useAllFiles } from "../store.ts";
import { prefetchFolder, directories, foldersAt, useFileDirectoriesList } from "./directories.ts";
import { hasFolders, isSystemFolder, filesLocation, parseFilesUrl } from "./location.ts";
import { withLocation } from "./useFilesList.ts";

/** Loads the files of a location in parallel with the page's code. Later navigations load them from the page itself. */
export async function prefetchFiles(visit: PageVisit) {
  const { location, store } = visit;
  const list = () => files.read(store.getState()).list;
  if (list().status !== "unset") return;
  const parsedUrl = parseFilesUrl(location.pathname);
  const { folderId } = parsedUrl;
  const folder =
    folderId && !isSystemFolder(folderId) ? (await prefetchFolder(location.key, store.dispatch, folderId)).response : undefined;
  const { navigation: previousSection, directory: _, ...otherFilters } = list().filters;
  const currentLocation = filesLocation(parsedUrl, previousSection, folder?.entities.fileDirectory?.[folder.result]);
  // the page may have been rendered before the folder was loaded, and requested the files itself
  if (!currentLocation || list().status !== "unset") return;
  store.dispatch(files.list.actions.touchFilters(withLocation(otherFilters, currentLocation)));
  const requests = [prefetchList({ url: "/files", hooks: { useList: useAllFiles } }, visit)];
  if (hasFolders(currentLocation)) {
    store.dispatch(directories.list.actions.touchFilters(foldersAt(currentLocation)));
    requests.push(prefetchList({ url: "/files/directories", hooks: { useList: useFileDirectoriesList } }, visit));
  }
  await Promise.all(requests);
}
