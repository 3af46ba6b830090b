import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";

const pages = () => import("./pages.tsx");
const AuthRoot = lazyNamed(() => import("./AuthRoot.tsx"), "AuthRoot");
const AuthLoginPage = lazyNamed(pages, "AuthLoginPage");

export const authPublicRoutes: RouteDescriptor[] = [
  {
    path: "auth",
    element: (
      <LazyBoundary>
        <AuthRoot />
      </LazyBoundary>
    ),
    children: [{ index: true, element: <AuthLoginPage /> }],
  },
];
