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
const maxDataDelay = 400;

const handleOf = ({ handle }: RouteMatch) => (handle ?? {}) as RouteHandle;

/** Returns the namespaces of a page's texts. The default is the feature's name at the start of the path. */
export const pageNamespaces = (matches: RouteMatch[], pathname: string) => [
  ...new Set([pathname.split("/")[1]!, ...matches.flatMap((match) => handleOf(match).texts ?? [])]),
];

/** Loads a page's code and texts. Resolves to whether the code loaded; failed components render an error message. */
export async function loadPage(matches: RouteMatch[], pathname: string): Promise<boolean> {
  const code = preload(matches.map((match) => handleOf(match).element));
  await Promise.allSettled([code, loadNamespaces(...pageNamespaces(matches, pathname))]);
  return code;
}

/** Prefetches the page's data, if the user can open it. */
async function loadData(matches: RouteMatch[], visit: Omit<PageVisit, "params">) {
  const { permissions: userPermissions } = visit.store.getState().auth;
  const canOpen = matches
    .map(handleOf)
    .every(({ permissions, compare }) => !permissions || can(userPermissions, { required: permissions, compare }));
  if (!canOpen) return;
  await Promise.allSettled(matches.map((match) => handleOf(match).prefetch?.({ ...visit, params: match.params })));
}

/**
 * Loads code, texts and data of a page in parallel. `ready` resolves when the page should render, even if its data takes longer, and to
 * whether the code loaded. `complete` resolves when everything has loaded.
 */
export function prefetchPage(matches: RouteMatch[], location: Location, store: AppStore) {
  const code = loadPage(matches, location.pathname);
  const data = loadData(matches, { location, store });
  const dataOrTimeout = Promise.race([data, delayedValue(undefined, maxDataDelay)]);
  return { ready: dataOrTimeout.then(() => code), complete: Promise.all([code, data]) };
}
