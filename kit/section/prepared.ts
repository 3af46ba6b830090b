import type { PageVisit } from "#core/feature.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { asksWithAdded } from "#core/records/additions.ts";
import { noop } from "#core/requests/errors.ts";
import { hasDraft } from "../drafts/draftsStore.ts";
import type { Section } from "./section.ts";

/** What was asked for on the way to a page, by the visit's place in the browser's history. The page does not ask again. */
const asked = new Map<string, string>();
export const markRequested = (what: string, { location }: PageVisit) => void asked.set(what, location.key);
export const wasRequested = (what: string, visit: string) => asked.get(what) === visit && asked.delete(what);

const isHeld = ({ location }: PageVisit) => !!(location.state as { dontLoad?: boolean } | null)?.dontLoad;

type Store = PageVisit["store"];
type Listed = { address: string; hooks: { useList: { load: (store: Store) => Promise<unknown>; holds: (store: Store) => boolean } } };

/** Asks for a section's list while the code of its page is still on its way. Rows that are there show until the new ones come. */
export async function prefetchList({ address, hooks }: Listed, visit: PageVisit) {
  if (isHeld(visit)) return;
  markRequested(address, visit);
  const load = () => hooks.useList.load(visit.store);
  if (hooks.useList.holds(visit.store)) void afterPaint().then(load);
  else await load();
}

/** The same for the record that an address names. In the background for a page that says itself that there is none. */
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
