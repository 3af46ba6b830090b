/*
 * Declares the public routes under "auth" and splits their code into chunks that load on demand.
 * `AuthRoot` is the layout for the nested pages and renders inside a `LazyBoundary`. Loading it
 * also starts loading the forms when no token is saved, so that the two downloads run in parallel
 * instead of one after the other.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { noop } from "#core/requests/errors.ts";
import { readPersisted } from "#core/state/saved.ts";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";

/**
 * Shared by the preload and by the four form pages. Repeated imports of a module return the same
 * instance, so the pages reuse what the preload has fetched.
 */
const pages = () => import("./pages.tsx");

/** Loads the form together with its layout, since users without a session need both. */
function loadRoot() {
  // With a saved token the forms may not be needed, so nothing is preloaded. The promise is not
  // awaited, so it does not delay the layout. Its failure is ignored because a page that is
  // actually rendered performs its own import.
  if (!readPersisted("state.auth.token")) void Promise.all([pages(), loadNamespaces("auth")]).catch(noop);
  return import("./AuthRoot.tsx");
}
const AuthRoot = lazyNamed(loadRoot, "AuthRoot");
const AuthLoginPage = lazyNamed(pages, "AuthLoginPage");
const AuthRegistrationPage = lazyNamed(pages, "AuthRegistrationPage");
const AuthRestorePage = lazyNamed(pages, "AuthRestorePage");
const AuthResetPage = lazyNamed(pages, "AuthResetPage");
/**
 * This page and the demo page have chunks of their own, so the preload for signed-out users does
 * not include them.
 */
const AuthConfigPage = lazyNamed(() => import("./server/AuthConfigPage.tsx"), "AuthConfigPage");
const AuthDemoPage = lazyNamed(() => import("./AuthDemoPage.tsx"), "AuthDemoPage");

/**
 * Paths of the children are relative: "reset" is matched as "/auth/reset", and the index route as
 * "/auth". "auth/demo" is a sibling and not a child, so it renders without the `AuthRoot` layout.
 */
export const authPublicRoutes: RouteDescriptor[] = [
  {
    path: "auth",
    element: (
      <LazyBoundary>
        <AuthRoot />
      </LazyBoundary>
    ),
    children: [
      { index: true, element: <AuthLoginPage /> },
      { path: "registration", element: <AuthRegistrationPage /> },
      { path: "restore", element: <AuthRestorePage /> },
      { path: "reset", element: <AuthResetPage /> },
      { path: "config", element: <AuthConfigPage /> },
    ],
  },
  { path: "auth/demo", element: <AuthDemoPage /> },
];
