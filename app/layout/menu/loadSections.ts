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

/** Loads the current section first, because people often continue from a list to its form. */
async function loadNext() {
  const near = waiting.findIndex((pathname) => sectionOf(pathname) === current);
  const [pathname = ""] = waiting.splice(Math.max(near, 0), 1);
  const section = sectionOf(pathname);
  // Filters the routes first, because the router's matching is slow.
  const routes = (registry.routes ?? []).filter(({ path = section }) => path.split("/")[0] === section);
  const matches = matchRoutes(applyRouteGuards(routes), pathname) ?? [];
  await loadPage(
    matches.map(({ route, params }) => ({ params, handle: route.handle })),
    pathname,
  );
}

/** Preloads the pages of the menu while the browser is idle. */
export function loadSections(entries: MenuEntry[], here: string) {
  current = sectionOf(here);
  for (const pathname of addressesOf(entries)) {
    if (asked.has(pathname)) continue;
    asked.add(pathname);
    waiting.push(pathname);
    loadWhenIdle(loadNext);
  }
}
