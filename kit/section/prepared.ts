import type { PageVisit } from "#core/feature.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { allRequestRelations } from "#core/records/additions.ts";
import { noop } from "#core/requests/errors.ts";
import { hasDraft } from "../drafts/draftsStore.ts";
import type { Section } from "./section.ts";

/** Prefetched lists and records, with the key of the navigation. The page does not request them again. */
const requestedUrls = new Map<string, string>();
export const markRequested = (url: string, { location }: PageVisit) => void requestedUrls.set(url, location.key);
/** Checks once whether a navigation has prefetched a URL. The next call returns false, so that the page can reload. */
export function wasRequested(url: string, navigationKey: string) {
  if (requestedUrls.get(url) !== navigationKey) return false;
  requestedUrls.delete(url);
  return true;
}

/** Checks whether the page that will use a prefetched URL has yet to open. */
export const isAwaitingPage = (url: string, { location }: PageVisit) => requestedUrls.get(url) === location.key;

/** Checks whether the previous page has already loaded what the next one needs. */
const isPreloaded = ({ location }: PageVisit) => !!(location.state as { dontLoad?: boolean } | null)?.dontLoad;

type Store = PageVisit["store"];
type ListSection = {
  url: string;
  hooks: { useList: { load: (store: Store) => Promise<unknown>; hasCachedRows: (store: Store) => boolean } };
};

/** Prefetches a section's list while the code of its page loads. With cached rows, the page appears without waiting for the response. */
export async function prefetchList({ url, hooks }: ListSection, visit: PageVisit) {
  if (isPreloaded(visit)) return;
  markRequested(url, visit);
  const load = () => hooks.useList.load(visit.store);
  if (hooks.useList.hasCachedRows(visit.store)) void afterPaint().then(load);
  else await load();
}

/** Prefetches the record in the URL. Use `background` if the page handles missing records itself. */
export async function prefetchRecord({ url, param, store }: Section<any>, visit: PageVisit, background = false) {
  const id = visit.params[param];
  if (!id || isPreloaded(visit)) return;
  markRequested(`${url}/${id}`, visit);
  const relations = allRequestRelations(store.entity, store.relations.item ?? []);
  // The form of a deleted record still shows its draft.
  const hasOpenDraft = visit.location.pathname.endsWith("/edit") && hasDraft(visit.store.getState(), id);
  await visit.store
    .dispatch(store.item.requests.item({ id, background: background || hasOpenDraft, relations }))
    .unwrap()
    .catch(noop);
}
