import type { PageVisit } from "#core/feature.ts";
import { prefetchList } from "#kit/section/prepared.ts";
import { files, useAllFiles } from "../store.ts";
import { prefetchFolder, directories, foldersAt, useFileDirectoriesList } from "./directories.ts";
import { hasFolders, isSystemFolder, filesLocation, readAddress } from "./place.ts";
import { withLocation } from "./useFilesList.ts";

/** Loads the files of a location in parallel with the page's code. Once the page is rendered, it loads them itself. */
export async function prefetchFiles(visit: PageVisit) {
  const { location, store } = visit;
  const list = () => files.read(store.getState()).list;
  if (list().status !== "unset") return;
  const address = readAddress(location.pathname);
  const { folderId } = address;
  const folder = folderId && !isSystemFolder(folderId) ? (await prefetchFolder(location.key, store.dispatch, folderId)).reply : undefined;
  const { navigation, directory: _, ...chosen } = list().filters;
  const place = filesLocation(address, navigation, folder?.entities.fileDirectory?.[folder.result]);
  // the page may have been rendered before the folder was loaded, and requested the files itself
  if (!place || list().status !== "unset") return;
  store.dispatch(files.list.actions.touchFilters(withLocation(chosen, place)));
  const asked = [prefetchList({ address: "/files", hooks: { useList: useAllFiles } }, visit)];
  if (hasFolders(place)) {
    store.dispatch(directories.list.actions.touchFilters(foldersAt(place)));
    asked.push(prefetchList({ address: "/files/directories", hooks: { useList: useFileDirectoriesList } }, visit));
  }
  await Promise.all(asked);
}
