import { matchRoutes } from "react-router";
import type { MenuEntry } from "#core/feature.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { loadPage } from "#core/navigation/prefetchPage.ts";
import { registry } from "#core/registry.ts";

const pathsOf = (entries: MenuEntry[]): string[] =>
  entries.flatMap(({ path, create, children = [] }) => [path, create, ...pathsOf(children)]).filter((path) => path !== undefined);

const sectionOf = (pathname: string) => pathname.split("/")[1]!;

const requestedPaths = new Set<string>();
const pendingPaths: string[] = [];
let currentSection: string;

/** Loads the next pending page. Pages of the current section come first, because users often continue from a list to its form. */
async function loadNext() {
  const index = pendingPaths.findIndex((pathname) => sectionOf(pathname) === currentSection);
  const [pathname = ""] = pendingPaths.splice(Math.max(index, 0), 1);
  const section = sectionOf(pathname);
  // Filters the routes first, because the router's matching is slow.
  const routes = (registry.routes ?? []).filter(({ path }) => path === undefined || path.split("/")[0] === section);
  const matches = matchRoutes(applyRouteGuards(routes), pathname) ?? [];
  await loadPage(
    matches.map(({ route, params }) => ({ params, handle: route.handle })),
    pathname,
  );
}

/** Preloads the pages of the menu while the browser is idle. */
export function preloadMenuPages(entries: MenuEntry[], currentPath: string) {
  currentSection = sectionOf(currentPath);
  for (const pathname of pathsOf(entries)) {
    if (requestedPaths.has(pathname)) continue;
    requestedPaths.add(pathname);
    pendingPaths.push(pathname);
    loadWhenIdle(loadNext);
  }
}
