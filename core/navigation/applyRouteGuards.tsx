import type { ReactNode } from "react";
import { Outlet, useMatches, type RouteObject } from "react-router";
import type { RouteDescriptor } from "../feature.ts";
import { RequirePermissions } from "../session/gates.tsx";

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;

/** Asks for the permissions of the whole address, which a page that stays on the screen shares with its children. */
function RequireAddress({ children }: { children: ReactNode }) {
  const guard = useMatches().at(-1)?.handle as Guard | undefined;
  return <RequirePermissions {...guard}>{children}</RequirePermissions>;
}

/** Turns route tables into the router's own routes, with a guard where a route names permissions. */
export function applyRouteGuards(routes: RouteDescriptor[]): RouteObject[] {
  return routes.map(({ permissions, compare, children, ...route }, index) => {
    const guard: Guard | undefined = permissions && { permissions, compare };
    // children that draw nothing only make longer addresses valid: their guards would never be asked
    const stays = route.element && children?.some((child) => !child.element && !child.children);
    const page = stays ? <RequireAddress>{route.element}</RequireAddress> : route.element;
    const element = guard ? (
      // the key makes guarded siblings distinct screens: from a record to its form nothing is carried over
      <RequirePermissions key={`${route.path ?? ""}-${index}`} {...guard}>
        {page ?? <Outlet />}
      </RequirePermissions>
    ) : (
      page
    );
    return { ...route, element, handle: guard, ...(children && { children: applyRouteGuards(children) }) } as RouteObject;
  });
}
