import type { PageVisit } from "#core/feature.ts";
import { prepareList } from "#kit/section/prepared.ts";
import { files, useAllFiles } from "../store.ts";
import { readAddress } from "./place.ts";
import { withPlace } from "./useFilesList.ts";

/** Asks for the files of a section while the code of their page is still on its way. Once the page is there, it asks by itself. */
export async function prepareFiles(visit: PageVisit) {
  const { section } = readAddress(visit.location.pathname);
  const { filters, status } = files.read(visit.store.getState()).list;
  if (!section || status !== "unset") return;
  const { navigation: _, directory: __, ...chosen } = filters;
  visit.store.dispatch(files.list.actions.touchFilters(withPlace(chosen, { navigation: section })));
  await prepareList({ address: "/files", hooks: { useList: useAllFiles } }, visit);
}
