import type { Location, Params } from "react-router";
import type { PageVisit } from "../feature.ts";
import { loadNamespaces } from "../i18n/translator.ts";
import { delayedValue, preload } from "../lazy.ts";
import { can } from "../session/can.ts";
import type { AppStore } from "../state/hooks.ts";
import type { RouteHandle } from "./applyRouteGuards.tsx";

/** A part of the address, with what its route says of itself. */
export type RouteMatch = { params: Params; handle?: unknown };

/** Longer than this no page waits for its data: it is drawn with room kept for them. */
const dataDelay = 400;

const handleOf = ({ handle }: RouteMatch) => (handle ?? {}) as RouteHandle;

/** In whose words a page speaks: mostly those of the feature with which its address begins. */
export const pageNamespaces = (places: RouteMatch[], pathname: string) => [
  ...new Set([pathname.split("/")[1]!, ...places.flatMap((place) => handleOf(place).texts ?? [])]),
];

/** A page's code, and the texts of its section. Tells whether the code is there; what is not says so when it is drawn. */
export async function loadPage(places: RouteMatch[], pathname: string): Promise<boolean> {
  const code = preload(places.map((place) => handleOf(place).element));
  await Promise.allSettled([code, loadNamespaces(...pageNamespaces(places, pathname))]);
  return code;
}

/** The first data of a page, asked for only by those who may see it. */
async function loadData(places: RouteMatch[], visit: Omit<PageVisit, "params">) {
  const { permissions: own } = visit.store.getState().auth;
  if (!places.map(handleOf).every(({ permissions, compare }) => !permissions || can(own, { required: permissions, compare }))) return;
  await Promise.allSettled(places.map((place) => handleOf(place).prepare?.({ ...visit, params: place.params })));
}

/**
 * Asks for all that a page is made of at once, so that nothing waits for anything else. It is drawn when it is `ready`,
 * once and not in pieces, and tells then whether its code is there; `whole` tells that nothing more will come.
 */
export function prefetchPage(places: RouteMatch[], location: Location, store: AppStore) {
  const code = loadPage(places, location.pathname);
  const data = loadData(places, { location, store });
  const first = Promise.race([data, delayedValue(undefined, dataDelay)]);
  return { ready: first.then(() => code), whole: Promise.all([code, data]) };
}
