import type { ReactNode } from "react";
import { Outlet, useMatches, type RouteObject } from "react-router";
import type { RouteDescriptor } from "../feature.ts";
import { RequirePermissions } from "../session/gates.tsx";

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;
/** What the router tells of a matched route: who may see it, and what it is made of. */
export type RouteHandle = Guard & Pick<RouteDescriptor, "element" | "prepare" | "texts">;

/** Stands around a page that stays while its address grows, and asks for the permissions of the address as it is now. */
function RequireAddress({ children }: { children: ReactNode }) {
  const guard = useMatches().at(-1)?.handle as Guard | undefined;
  return <RequirePermissions {...guard}>{children}</RequirePermissions>;
}

/** A child that draws nothing only makes a longer address valid; its parent's page stays and has no outlet for its guard. */
const onlyLengthens = ({ element, children }: RouteDescriptor) => !element && !children;

/** Turns route tables into the router's own routes, with a guard where a route names permissions. */
export function applyRouteGuards(routes: RouteDescriptor[]): RouteObject[] {
  return routes.map(({ permissions, compare, prepare, texts, children, element = <Outlet />, ...route }, index) => {
    const guard: Guard | undefined = permissions && { permissions, compare };
    const page = children?.some(onlyLengthens) ? <RequireAddress>{element}</RequireAddress> : element;
    return {
      ...route,
      handle: { ...guard, element, prepare, texts },
      // the key makes guarded siblings distinct screens: from a record to its form nothing is carried over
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
