import { createBrowserRouter, createHashRouter, Navigate } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { registry } from "#core/registry.ts";
import { RequireAuth } from "#core/session/gates.tsx";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { AppRoot } from "./AppRoot.tsx";
import { RouteErrorPage } from "./pages/RouteErrorPage.tsx";

const errorPages = () => import("./pages/errorPages.tsx");
const MainLayout = lazyNamed(() => import("./layout/MainLayout.tsx"), "MainLayout");
const TermsOfUsePage = lazyNamed(() => import("./pages/TermsOfUsePage.tsx"), "TermsOfUsePage");
const ServerErrorPage = lazyNamed(errorPages, "ServerErrorPage");
const Error403Page = lazyNamed(errorPages, "Error403Page");
const Error404Page = lazyNamed(errorPages, "Error404Page");

/** Every address of the client. The features' tables are joined as they stand. */
export function routeTree(): RouteDescriptor[] {
  return [
    ...(registry.publicRoutes ?? []),
    {
      path: "/",
      element: (
        <LazyBoundary>
          <RequireAuth>
            <MainLayout />
          </RequireAuth>
        </LazyBoundary>
      ),
      children: [{ index: true, element: <Navigate to="/dashboard" replace /> }, ...(registry.routes ?? [])],
    },
    { path: "/index.html", element: <Navigate to="/" /> },
    { path: "terms-of-use", element: <TermsOfUsePage /> },
    { path: "server-error", element: <ServerErrorPage /> },
    { path: "forbidden", element: <Error403Page /> },
    { path: "*", element: <Error404Page /> },
  ];
}

/** Native shells keep the address behind the "#": their document has no address of its own. */
export const createAppRouter = () =>
  (isNativeShell() ? createHashRouter : createBrowserRouter)([
    { element: <AppRoot />, errorElement: <RouteErrorPage />, children: applyRouteGuards(routeTree()) },
  ]);
