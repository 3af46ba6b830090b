import type { PageVisit } from "#core/feature.ts";
import { joinRecord } from "#core/records/join.ts";
import { joinsOf } from "#core/records/joined.ts";
import { isAwaitingPage, markRequested } from "#kit/section/prepared.ts";
import { oldestFirst, usePanelsList, type Panel } from "./store.ts";
import { prefetchWidgets } from "./widgets/prepareWidgets.ts";

const joins = joinsOf("dashboardPanels", ["widgets"]);

/** Prefetches the panels and the widgets of the first one. The page does not wait if it can show cached panels. */
export async function prefetchPanels(visit: PageVisit) {
  const { store, params } = visit;
  const { id } = store.getState().auth;
  if (!id) return;
  markRequested("/dashboard", visit);
  const loading = usePanelsList.load(store, id);
  if (usePanelsList.hasCachedRows(store, id)) return;
  await loading;
  // on a slow connection, the page has opened meanwhile, and its widgets request their data themselves
  if (!isAwaitingPage("/dashboard", visit)) return;
  const { records } = store.getState();
  const panels = Object.keys(records.dashboardPanels ?? {}).map((panel) => joinRecord(records, "dashboardPanels", panel, joins) as Panel);
  const [first] = oldestFirst(panels);
  // a URL with an id opens the form, which loads previews of its widgets itself
  if (!params.id) await prefetchWidgets(first?.widgets ?? [], visit);
}
