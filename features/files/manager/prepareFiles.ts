import type { PageVisit } from "#core/feature.ts";
import { prepareList } from "#kit/section/prepared.ts";
import { files, useAllFiles } from "../store.ts";
import { askFolderFor, directories, foldersAt, useFileDirectoriesList } from "./directories.ts";
import { hasFolders, isSystemFolder, placeAt, readAddress } from "./place.ts";
import { withPlace } from "./useFilesList.ts";

/** Asks for the files of a place while the code of their page is still on its way. Once the page is there, it asks by itself. */
export async function prepareFiles(visit: PageVisit) {
  const { location, store } = visit;
  const list = () => files.read(store.getState()).list;
  if (list().status !== "unset") return;
  const address = readAddress(location.pathname);
  const { folderId } = address;
  const folder = folderId && !isSystemFolder(folderId) ? (await askFolderFor(location.key, store.dispatch, folderId)).reply : undefined;
  const { navigation, directory: _, ...chosen } = list().filters;
  const place = placeAt(address, navigation, folder?.entities.fileDirectory?.[folder.result]);
  // a page that could not wait for the folder has asked by now
  if (!place || list().status !== "unset") return;
  store.dispatch(files.list.actions.touchFilters(withPlace(chosen, place)));
  const asked = [prepareList({ address: "/files", hooks: { useList: useAllFiles } }, visit)];
  if (hasFolders(place)) {
    store.dispatch(directories.list.actions.touchFilters(foldersAt(place)));
    asked.push(prepareList({ address: "/files/directories", hooks: { useList: useFileDirectoriesList } }, visit));
  }
  await Promise.all(asked);
}
