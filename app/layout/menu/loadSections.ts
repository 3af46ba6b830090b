import { matchRoutes } from "react-router";
import type { MenuEntry } from "#core/feature.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { loadPage } from "#core/navigation/preparePage.ts";
import { registry } from "#core/registry.ts";

const addressesOf = (entries: MenuEntry[]): string[] =>
  entries.flatMap(({ path, create, children = [] }) => [path ?? [], create ?? [], addressesOf(children)].flat());

const asked = new Set<string>();

/** Fetches the pages that the menu offers while the browser has nothing else to do, so that a click finds them there. */
export function loadSections(entries: MenuEntry[]) {
  const routes = applyRouteGuards(registry.routes ?? []);
  for (const pathname of addressesOf(entries)) {
    const matches = asked.has(pathname) ? undefined : matchRoutes(routes, pathname);
    asked.add(pathname);
    if (matches)
      loadWhenIdle(() =>
        loadPage(
          matches.map(({ route, params }) => ({ params, handle: route.handle })),
          pathname,
        ),
      );
  }
}
