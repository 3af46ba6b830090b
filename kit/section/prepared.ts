import type { PageVisit } from "#core/feature.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { asksWithAdded } from "#core/records/additions.ts";
import { noop } from "#core/requests/errors.ts";
import { hasDraft } from "../drafts/draftsStore.ts";
import type { Section } from "./section.ts";

/** Prefetched lists and records, with the key of the navigation. The page does not request them again. */
const asked = new Map<string, string>();
export const markRequested = (what: string, { location }: PageVisit) => void asked.set(what, location.key);
export const wasRequested = (what: string, visit: string) => asked.get(what) === visit && asked.delete(what);

const isHeld = ({ location }: PageVisit) => !!(location.state as { dontLoad?: boolean } | null)?.dontLoad;

type Store = PageVisit["store"];
type Listed = { address: string; hooks: { useList: { load: (store: Store) => Promise<unknown>; holds: (store: Store) => boolean } } };

/** Prefetches a section's list while the code of its page loads. Cached rows stay visible. */
export async function prefetchList({ address, hooks }: Listed, visit: PageVisit) {
  if (isHeld(visit)) return;
  markRequested(address, visit);
  const load = () => hooks.useList.load(visit.store);
  if (hooks.useList.holds(visit.store)) void afterPaint().then(load);
  else await load();
}

/** Prefetches the record in the URL. Use `background` if the page handles missing records itself. */
export async function prefetchRecord({ address, param, store }: Section<any>, visit: PageVisit, background = false) {
  const id = visit.params[param];
  if (!id || isHeld(visit)) return;
  markRequested(`${address}/${id}`, visit);
  const relations = asksWithAdded(store.entity, store.relations.item ?? []);
  const isOver = visit.location.pathname.endsWith("/edit") && hasDraft(visit.store.getState(), id);
  await visit.store
    .dispatch(store.item.requests.item({ id, background: background || isOver, relations }))
    .unwrap()
    .catch(noop);
}
