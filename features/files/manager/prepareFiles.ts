import type { PageVisit } from "#core/feature.ts";
import { prefetchList } from "#kit/section/prepared.ts";
import { files, useAllFiles } from "../store.ts";
import { prefetchFolder, directories, foldersAt, useFileDirectoriesList } from "./directories.ts";
import { hasFolders, isSystemFolder, filesLocation, readAddress } from "./place.ts";
import { withLocation } from "./useFilesList.ts";

/** Asks for the files of a place while the code of their page is still on its way. Once the page is there, it asks by itself. */
export async function prefetchFiles(visit: PageVisit) {
  const { location, store } = visit;
  const list = () => files.read(store.getState()).list;
  if (list().status !== "unset") return;
  const address = readAddress(location.pathname);
  const { folderId } = address;
  const folder = folderId && !isSystemFolder(folderId) ? (await prefetchFolder(location.key, store.dispatch, folderId)).reply : undefined;
  const { navigation, directory: _, ...chosen } = list().filters;
  const place = filesLocation(address, navigation, folder?.entities.fileDirectory?.[folder.result]);
  // a page that could not wait for the folder has asked by now
  if (!place || list().status !== "unset") return;
  store.dispatch(files.list.actions.touchFilters(withLocation(chosen, place)));
  const asked = [prefetchList({ address: "/files", hooks: { useList: useAllFiles } }, visit)];
  if (hasFolders(place)) {
    store.dispatch(directories.list.actions.touchFilters(foldersAt(place)));
    asked.push(prefetchList({ address: "/files/directories", hooks: { useList: useFileDirectoriesList } }, visit));
  }
  await Promise.all(asked);
}
