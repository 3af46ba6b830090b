import type { Location, Params } from "react-router";
import type { PageVisit } from "../feature.ts";
import { loadNamespaces } from "../i18n/translator.ts";
import { delayedValue, preload } from "../lazy.ts";
import { can } from "../session/can.ts";
import type { AppStore } from "../state/hooks.ts";
import type { RouteHandle } from "./applyRouteGuards.tsx";

/** Matched route with its handle. */
export type RouteMatch = { params: Params; handle?: unknown };

/** Maximum time in milliseconds that a page waits for its data before it renders placeholders. */
const dataDelay = 400;

const handleOf = ({ handle }: RouteMatch) => (handle ?? {}) as RouteHandle;

/** Returns the namespaces of a page's texts. The default is the feature's name at the start of the path. */
export const pageNamespaces = (places: RouteMatch[], pathname: string) => [
  ...new Set([pathname.split("/")[1]!, ...places.flatMap((place) => handleOf(place).texts ?? [])]),
];

/** Loads a page's code and texts. Resolves to whether the code loaded; failed components render an error message. */
export async function loadPage(places: RouteMatch[], pathname: string): Promise<boolean> {
  const code = preload(places.map((place) => handleOf(place).element));
  await Promise.allSettled([code, loadNamespaces(...pageNamespaces(places, pathname))]);
  return code;
}

/** Prefetches the page's data, if the user can open it. */
async function loadData(places: RouteMatch[], visit: Omit<PageVisit, "params">) {
  const { permissions: own } = visit.store.getState().auth;
  if (!places.map(handleOf).every(({ permissions, compare }) => !permissions || can(own, { required: permissions, compare }))) return;
  await Promise.allSettled(places.map((place) => handleOf(place).prepare?.({ ...visit, params: place.params })));
}

/**
 * Loads code, texts and data of a page in parallel. `ready` resolves to whether the code loaded, and is when the page can render at once;
 * `whole` resolves when everything has loaded.
 */
export function prefetchPage(places: RouteMatch[], location: Location, store: AppStore) {
  const code = loadPage(places, location.pathname);
  const data = loadData(places, { location, store });
  const first = Promise.race([data, delayedValue(undefined, dataDelay)]);
  return { ready: first.then(() => code), whole: Promise.all([code, data]) };
}
