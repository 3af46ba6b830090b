import { createBrowserRouter, createHashRouter, Navigate, Outlet, type Location } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { delayedValue, isServerReachable, lazyNamed, preload } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import type { PeopleSection } from "#core/people.ts";
import { registry } from "#core/registry.ts";
import { loadPage, prefetchPage, type RouteMatch } from "#core/navigation/prefetchPage.ts";
import { RequireAuth } from "#core/session/gates.tsx";
import { prefetchProfile } from "#features/profile/public.ts";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { AppRoot } from "./AppRoot.tsx";
import { RouteErrorPage } from "./pages/RouteErrorPage.tsx";
import { appStore } from "./store.ts";

const errorPages = () => import("./pages/errorPages.tsx");
/** Loads the layout with its tools and texts. */
async function loadLayout() {
  const tools = (registry.layout?.tray ?? []).map(({ component: Tool }, index) => <Tool key={index} />);
  const [layout] = await Promise.all([import("./layout/MainLayout.tsx"), preload(tools), loadNamespaces("layouts")]);
  return layout;
}
const MainLayout = lazyNamed(loadLayout, "MainLayout");
const TermsOfUsePage = lazyNamed(() => import("./pages/TermsOfUsePage.tsx"), "TermsOfUsePage");
const ServerErrorPage = lazyNamed(errorPages, "ServerErrorPage");
const Error403Page = lazyNamed(errorPages, "Error403Page");
const Error404Page = lazyNamed(errorPages, "Error404Page");

const placeholder = globalThis.document?.getElementById("index-frame");
/** Moves the outline of the layout, which the host page contains, into the loading screen. */
const movePlaceholder = (box: HTMLElement | null) => void (placeholder && box?.append(placeholder));

/** Shows the logo after a delay, because saved sessions are usually confirmed within milliseconds. */
const loadingScreen = (
  <div ref={movePlaceholder} className="h-full">
    <div className="grid h-full place-items-center transition-opacity delay-300 duration-200 starting:opacity-0">
      <LogoLoader />
    </div>
  </div>
);

/** Adds the pages of other features below people's URLs, before the section's own catch-all routes. */
function withPersonPages(route: RouteDescriptor): RouteDescriptor {
  const { path = "", children = [] } = route;
  const basePath = path === "profile" ? "" : ":id/";
  const pages = (registry.people?.pages ?? []).flatMap(({ sections, path: pagePath, element }) => {
    const guard = sections[path as PeopleSection];
    return guard ? { path: basePath + pagePath, element, ...guard } : [];
  });
  return pages.length === 0 ? route : { ...route, children: [...pages, ...children] };
}

/** Layout without menu and top bar. */
const bareLayout = (
  <main className="h-full">
    <Outlet />
  </main>
);

/** Returns the routes of the whole client, including those of all features. @internal */
export function routeTree(): RouteDescriptor[] {
  return [
    {
      path: "/",
      element: (
        <LazyBoundary>
          <RequireAuth fallback={loadingScreen}>
            <MainLayout />
          </RequireAuth>
        </LazyBoundary>
      ),
      prefetch: prefetchProfile,
      children: [{ index: true, element: <Navigate to="/dashboard" replace /> }, ...(registry.routes ?? []).map(withPersonPages)],
    },
    { path: "/index.html", element: <Navigate to="/" /> },
    {
      element: bareLayout,
      children: [
        ...(registry.publicRoutes ?? []),
        { path: "terms-of-use", element: <TermsOfUsePage /> },
        { path: "server-error", element: <ServerErrorPage /> },
        { path: "forbidden", element: <Error403Page /> },
        { path: "*", element: <Error404Page /> },
      ],
    },
  ];
}

const root = "root";

/** Creates the router. Native shells use hash routing, because their document has no URL. */
export function createAppRouter() {
  const children = applyRouteGuards(routeTree());
  const router = (isNativeShell() ? createHashRouter : createBrowserRouter)(
    [
      {
        id: root,
        element: <AppRoot />,
        errorElement: <RouteErrorPage />,
        children,
        async loader() {
          const { location, matches } = router.state.navigation;
          if (!location) return null;
          const routeMatches = matches.map(({ params, route }) => ({ params, handle: route.handle }));
          if (!(await prefetchPage(routeMatches, location, appStore).ready)) await reloadClient(routeMatches, location);
          return null;
        },
        shouldRevalidate: ({ currentUrl, nextUrl }) => currentUrl.pathname !== nextUrl.pathname,
      },
    ],
    // Skips the loader at the start, because the session guard loads the first page.
    { hydrationData: { loaderData: { [root]: null } } },
  );

  /**
   * Reloads the client after code failed to load, because the browser caches the failure. If the server is not reachable, waits for the
   * connection, and only reloads if the page's code fails to load again.
   */
  async function reloadClient(routeMatches: RouteMatch[], location: Location) {
    if (await isServerReachable()) {
      globalThis.location.assign(router.createHref(location));
      // Changing the hash does not reload a page.
      if (isNativeShell()) globalThis.location.reload();
      // Keeps the previous page on the screen until the reload starts.
      return delayedValue(undefined, 3000);
    }
    const retryLoad = async () => {
      const isStillOpen = router.state.location.key === location.key;
      if (isStillOpen && !(await loadPage(routeMatches, location.pathname))) await reloadClient(routeMatches, location);
    };
    addEventListener("online", () => void retryLoad(), { once: true });
  }
  return router;
}
