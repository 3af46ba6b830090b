import type { ReactNode } from "react";
import { Outlet, useMatches, type RouteObject } from "react-router";
import type { RouteDescriptor } from "../feature.ts";
import { RequirePermissions } from "../session/gates.tsx";

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;
/** Data of a matched route: its guard and content. */
export type RouteHandle = Guard & Pick<RouteDescriptor, "element" | "prefetch" | "texts">;

/** Checks the permissions of the current URL, for pages whose dialogs have their own URLs. */
function RequireRoutePermissions({ children }: { children: ReactNode }) {
  const guard = useMatches().at(-1)?.handle as Guard | undefined;
  return <RequirePermissions {...guard}>{children}</RequirePermissions>;
}

/** Checks for a route without content, such as the URL of a dialog. The page of the parent route renders the dialog and needs its guard. */
const isPathOnly = ({ element, children }: RouteDescriptor) => !element && !children;

/** Converts route descriptors to routes of the router, with guards for routes that have permissions. */
export function applyRouteGuards(routes: RouteDescriptor[]): RouteObject[] {
  return routes.map(({ permissions, compare, prefetch, texts, children, element = <Outlet />, ...route }, index) => {
    const guard: Guard | undefined = permissions && { permissions, compare };
    const page = children?.some(isPathOnly) ? <RequireRoutePermissions>{element}</RequireRoutePermissions> : element;
    return {
      ...route,
      handle: { ...guard, element, prefetch, texts },
      // Without a key, React would keep the state when the user navigates between guarded siblings, such as a record's page and its form.
      element: guard ? (
        <RequirePermissions key={`${route.path ?? ""}-${index}`} {...guard}>
          {page}
        </RequirePermissions>
      ) : (
        page
      ),
      ...(children && { children: applyRouteGuards(children) }),
    } as RouteObject;
  });
}
