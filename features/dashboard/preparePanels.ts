import type { PageVisit } from "#core/feature.ts";
import { noteAsked } from "#kit/section/prepared.ts";
import { usePanelsList } from "./store.ts";

/** Asks for the panels of whoever has signed in. Those that are there show until the new ones come. */
export async function preparePanels(visit: PageVisit) {
  const { store } = visit;
  const { id } = store.getState().auth;
  if (!id) return;
  noteAsked("/dashboard", visit);
  const coming = usePanelsList.load(store, id);
  if (!usePanelsList.holds(store, id)) await coming;
}
