// @vitest-environment jsdom
import { act, cloneElement, isValidElement, type ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { createMemoryRouter, matchRoutes, Navigate, Outlet, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { tenantModules, type TenantModule } from "#common/api.ts";
import type { MenuEntry, RouteDescriptor } from "#core/feature.ts";
import { applyRouteGuards } from "#core/navigation/applyRouteGuards.tsx";
import { fillRegistry, registry } from "#core/registry.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { features } from "#features/index.ts";
import { Section } from "#kit/section/Section.tsx";
import { createAppRouter, routeTree } from "./routes.tsx";

// Tells React that updates here run inside `act`; without the flag, React logs a warning for them.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
vi.stubGlobal("matchMedia", () => new EventTarget());
// Has to run before any call of `routeTree`, which reads the features' routes from the registry
// each time.
fillRegistry(features);

/** Replaces the content of pages, and keeps the guards, redirects and outlets that decide on the final path. */
function stubElement(element: ReactNode, path?: string) {
  // The root element waits for the session and the lazy layout. A bare outlet lets the child
  // routes render at once.
  if (path === "/") return <Outlet />;
  // "main" is the layout without menu, which only contains an outlet.
  if (!isValidElement<object>(element) || element.type === "main") return element;
  // The third argument replaces the section's children but keeps its props, so nested routes still
  // render inside it.
  if (element.type === Section) return cloneElement(element, {}, <Outlet />);
  // Redirects stay because they change the final path. Any other page becomes an empty element, so
  // its lazy code is never loaded.
  return element.type === Navigate ? element : <i />;
}
/**
 * Builds copies on every level, since the route objects belong to the registry and are used again
 * by later cases.
 */
const withoutPages = (routes: RouteDescriptor[]): RouteDescriptor[] =>
  routes.map(({ children, ...route }) => ({
    ...route,
    element: stubElement(route.element, route.path),
    ...(children && { children: withoutPages(children) }),
  }));

/** Returns the final path for a user with these permissions. */
async function resolvePath(path: string, permissions: string[], modules: readonly TenantModule[] = tenantModules) {
  const store = createAppStore([]);
  // Signs in before the first render, so that the guards already see the permissions and modules
  // of this case.
  store.dispatch(authSlice.actions.touchToken({ token: "t", permissions, modules: [...modules] }));
  // Pages are replaced before the guards are applied. In the reverse order, `stubElement` would
  // also see, and could replace, elements that the guards add.
  const router = createMemoryRouter(applyRouteGuards(withoutPages(routeTree())), { initialEntries: [path] });
  const root = createRoot(document.createElement("div"));
  await act(async () =>
    root.render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    ),
  );
  // Starts undefined, so that the loop runs at least once.
  let finalLocation;
  // Waits until no redirect follows.
  while (finalLocation !== router.state.location) {
    // Compares location objects, not paths: a navigation creates a new object. From "/index.html",
    // the chain leads over "/" to "/dashboard", and the loop ends once a round changes nothing.
    finalLocation = router.state.location;
    await act(async () => {});
  }
  // The last match is the deepest route. The catch-all page leaves the path as it is, so the path
  // alone would make an unknown page look found.
  const isFound = router.state.matches.at(-1)?.route.path !== "*";
  await act(async () => root.unmount());
  return isFound ? finalLocation.pathname : "not found";
}

// "unrelated" is a permission that no page requires; "all" includes every permission except "owner".
test.each([
  ["/", "unrelated", "/dashboard"],
  ["/index.html", "unrelated", "/dashboard"],
  ["/settings", "settings.main.write", "/settings/main"],
  ["/settings/main", "unrelated", "/dashboard"],

  // Dictionary records open their form.
  ["/levels/7", "levels.module.read levels.module.write", "/levels/7/edit"],
  ["/levels/7", "levels.module.read", "/dashboard"],
  ["/levels/new", "levels.module.read", "/dashboard"],
  ["/levels/new", "levels.module.write", "/dashboard"],
  ["/leave/types/7", "leaves.policies.types.read leaves.policies.types.write", "/leave/types/7/edit"],
  ["/leave/types/7", "leaves.policies.types.read", "/dashboard"],

  // "types" and "new" are not taken for ids.
  ["/leave/types", "unrelated", "/dashboard"],
  ["/leave/7", "unrelated", "/leave/7"],
  ["/users/new", "users.module.read users.information.general.other.read", "/dashboard"],
  ["/users/7", "users.module.read users.information.general.other.read", "/users/7"],

  // Editing an employee requires any of several permissions, creating an inventory item all of them.
  ["/users/7/edit", "users.module.read users.information.note.other.write", "/users/7/edit"],
  ["/inventory/new", "inventories.module.write", "/dashboard"],
  ["/inventory/new", "inventories.module.write inventories.types.read", "/inventory/new"],

  // Each page of a section requires its own permissions.
  ["/forms/results/7/verify", "surveys.results.candidates.read", "/forms/results/7/verify"],
  ["/forms/evaluations/results", "surveys.evaluation.read", "/dashboard"],
  ["/processes/active", "unrelated", "/dashboard"],
  ["/processes/active/7", "unrelated", "/processes/active/7"],

  // Nested paths can require more permissions than their page.
  ["/messages/users/7", "messages.module.users.read", "/messages/users/7"],
  ["/messages/users/new", "messages.module.users.read", "/dashboard"],
  ["/messages/users/new", "messages.module.users.read messages.module.candidates.write", "/messages/users/new"],
  ["/kanban/7/add", "kanban.module", "/kanban/7/add"],

  // Unknown and public paths.
  ["/posts/7", "all", "not found"],
  ["/levels/7/edit/more", "all", "not found"],
  ["/qna-form", "unrelated", "not found"],
  ["/x/career/7", "unrelated", "/x/career/7"],
])("%s with the permissions %s opens %s", async (path, permissions, finalPath) => {
  // A row lists its permissions separated by spaces, so "levels.module.read levels.module.write"
  // becomes an array of two.
  expect(await resolvePath(path, permissions.split(" "))).toBe(finalPath);
});

// With the permissions of "all", only the company's modules can cause a redirect. "/tags" opens
// even with an empty list, so it depends on no module.
test.each<[string, TenantModule[], string]>([
  ["/groups", ["hr"], "/groups"],
  ["/groups", ["recruiting"], "/dashboard"],
  ["/fields", ["recruiting"], "/fields"],
  ["/fields", ["calendar"], "/dashboard"],
  ["/tags", [], "/tags"],
])("%s in a company with the modules %j opens %s", async (path, modules, finalPath) => {
  expect(await resolvePath(path, ["all"], modules)).toBe(finalPath);
});

test.each([
  ["a native shell", {}, "#/levels"],
  ["a browser", undefined, "/levels"],
])("in %s the URL of a page is %s", (_where, desktopShell, href) => {
  // Must precede `createAppRouter`, which chooses between hash and browser routing once, on
  // creation.
  vi.stubGlobal("desktopShell", desktopShell);
  const router = createAppRouter();
  expect(router.createHref(new URL("/levels", location.href))).toBe(href);
  // Detaches the router from the window's history, so that it does not react during later tests.
  router.dispose();
});

test("the menu links to existing pages", () => {
  // Flattens the menu depth first: an entry gives its own path, its `create` path and then the
  // links of its children. Entries may lack either path, hence the filter.
  const links = (entries: MenuEntry[]): string[] =>
    entries.flatMap(({ path, create, children = [] }) => [path, create, ...links(children)]).filter((path) => path !== undefined);
  const menuPaths = links(Object.values(registry.menu ?? {}).flat());

  // Elements need no replacement here, because matching only compares paths and renders nothing.
  const routes = applyRouteGuards(routeTree());
  // Keeps the next check meaningful: with an empty list of links it would pass without testing
  // anything.
  expect(menuPaths).toContain("/positions/new");
  // A link without a page of its own ends at a catch-all route. Comparing with an empty list makes
  // a failure name the broken links.
  expect(menuPaths.filter((path) => matchRoutes(routes, path)?.at(-1)?.route.path === "*")).toEqual([]);
});
