import { Outlet, type RouteObject } from "react-router";
import type { RouteDescriptor } from "../feature.ts";
import { RequirePermissions } from "../session/gates.tsx";

/** Turns route tables into the router's own routes, with a guard where a route names permissions. */
export function applyRouteGuards(routes: RouteDescriptor[]): RouteObject[] {
  return routes.map(({ permissions, compare, children, ...route }, index) => {
    const element = permissions ? (
      // the key makes guarded siblings distinct screens: from a record to its form nothing is carried over
      <RequirePermissions key={`${route.path ?? ""}-${index}`} permissions={permissions} compare={compare}>
        {route.element ?? <Outlet />}
      </RequirePermissions>
    ) : (
      route.element
    );
    return { ...route, element, ...(children && { children: applyRouteGuards(children) }) } as RouteObject;
  });
}
