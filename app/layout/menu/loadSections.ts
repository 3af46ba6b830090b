import { matchRoutes } from "react-router";
import type { MenuEntry } from "#core/feature.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { loadPage } from "#core/navigation/preparePage.ts";
import { registry } from "#core/registry.ts";

const addressesOf = (entries: MenuEntry[]): string[] =>
  entries.flatMap(({ path, create, children = [] }) => [path ?? [], create ?? [], addressesOf(children)].flat());

const sectionOf = (pathname: string) => pathname.split("/")[1]!;

const asked = new Set<string>();
const waiting: string[] = [];
let current: string;

/** From a list people mostly go on to its own form: what belongs to the section at hand comes first. */
async function loadNext() {
  const near = waiting.findIndex((pathname) => sectionOf(pathname) === current);
  const [pathname = ""] = waiting.splice(Math.max(near, 0), 1);
  const section = sectionOf(pathname);
  // the router ranks all the routes that it is asked about, which takes its time
  const routes = (registry.routes ?? []).filter(({ path = section }) => path.split("/")[0] === section);
  const matches = matchRoutes(applyRouteGuards(routes), pathname) ?? [];
  await loadPage(
    matches.map(({ route, params }) => ({ params, handle: route.handle })),
    pathname,
  );
}

/** Fetches the pages that the menu offers while the browser has nothing else to do, so that a click finds them there. */
export function loadSections(entries: MenuEntry[], here: string) {
  current = sectionOf(here);
  for (const pathname of addressesOf(entries)) {
    if (asked.has(pathname)) continue;
    asked.add(pathname);
    waiting.push(pathname);
    loadWhenIdle(loadNext);
  }
}
