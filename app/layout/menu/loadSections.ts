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
  for (const pathname of addressesOf(entries)) {
    if (asked.has(pathname)) continue;
    asked.add(pathname);
    loadWhenIdle(async () => {
      const section = pathname.split("/")[1]!;
      // the router ranks all the routes that it is asked about, which takes its time
      const routes = (registry.routes ?? []).filter(({ path = section }) => path.split("/")[0] === section);
      const matches = matchRoutes(applyRouteGuards(routes), pathname) ?? [];
      await loadPage(
        matches.map(({ route, params }) => ({ params, handle: route.handle })),
        pathname,
      );
    });
  }
}
