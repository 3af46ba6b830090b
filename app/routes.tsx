import { createBrowserRouter, createHashRouter, Navigate, Outlet, type Location } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { delayedValue, isServed, lazyNamed, preload } from "#core/lazy.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { registry } from "#core/registry.ts";
import { loadPage, prefetchPage, type RouteMatch } from "#core/navigation/preparePage.ts";
import { RequireAuth } from "#core/session/gates.tsx";
import { prefetchProfile } from "#features/profile/public.ts";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { AppRoot } from "./AppRoot.tsx";
import { RouteErrorPage } from "./pages/RouteErrorPage.tsx";
import { appStore } from "./store.ts";

const errorPages = () => import("./pages/errorPages.tsx");
/** The frame comes together with the tools in its top bar and the texts of both. */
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

const outline = globalThis.document?.getElementById("index-frame");
/** The outline of the frame, which the host page has drawn, stays until the frame is there. */
const keepOutline = (box: HTMLElement | null) => void (outline && box?.append(outline));

/** Mostly a kept session is confirmed so quickly that nothing else should be seen of it. */
const waiting = (
  <div ref={keepOutline} className="h-full">
    <div className="grid h-full place-items-center transition-opacity delay-300 duration-200 starting:opacity-0">
      <LogoLoader />
    </div>
  </div>
);

/** The pages that features add below the addresses of people. They stand before those that only wait for them. */
function withPeoplesPages(route: RouteDescriptor): RouteDescriptor {
  const { path = "", children = [] } = route;
  const pages = (registry.people?.pages ?? []).filter(({ of }) => path in of);
  const below = path === "profile" ? "" : ":id/";
  return pages.length === 0
    ? route
    : {
        ...route,
        children: [...pages.map((page) => ({ path: below + page.path, element: page.element, ...page.of[path as "users"] })), ...children],
      };
}

/** Stands around the pages without a frame, which has a place for the page itself. */
const lonePage = (
  <main className="h-full">
    <Outlet />
  </main>
);

/** Every address of the client. The features' tables are joined as they stand. */
export function routeTree(): RouteDescriptor[] {
  return [
    {
      path: "/",
      element: (
        <LazyBoundary>
          <RequireAuth waiting={waiting}>
            <MainLayout />
          </RequireAuth>
        </LazyBoundary>
      ),
      prepare: prefetchProfile,
      children: [{ index: true, element: <Navigate to="/dashboard" replace /> }, ...(registry.routes ?? []).map(withPeoplesPages)],
    },
    { path: "/index.html", element: <Navigate to="/" /> },
    {
      element: lonePage,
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

/** Native shells keep the address behind the "#": their document has no address of its own. */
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
          const places = matches.map(({ params, route }) => ({ params, handle: route.handle }));
          if (!(await prefetchPage(places, location, appStore).ready)) await loadAnew(places, location);
          return null;
        },
        shouldRevalidate: ({ currentUrl, nextUrl }) => currentUrl.pathname !== nextUrl.pathname,
      },
    ],
    // the first page is fetched by the gate that lets people in
    { hydrationData: { loaderData: { [root]: null } } },
  );

  /** What could not be fetched without a connection stays missing, until the whole client is loaded anew. */
  async function loadAnew(places: RouteMatch[], location: Location) {
    if (await isServed()) {
      globalThis.location.assign(router.createHref(location));
      // what follows the "#" loads no page
      if (isNativeShell()) globalThis.location.reload();
      return delayedValue(undefined, 3000);
    }
    const comeBack = async () => {
      const isMissing = router.state.location.key === location.key && !(await loadPage(places, location.pathname));
      if (isMissing) await loadAnew(places, location);
    };
    addEventListener("online", () => void comeBack(), { once: true });
  }
  return router;
}
