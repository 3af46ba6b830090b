import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";

const pages = () => import("./pages.tsx");
const AuthRoot = lazyNamed(() => import("./AuthRoot.tsx"), "AuthRoot");
const AuthLoginPage = lazyNamed(pages, "AuthLoginPage");
const AuthRegistrationPage = lazyNamed(pages, "AuthRegistrationPage");
const AuthRestorePage = lazyNamed(pages, "AuthRestorePage");
const AuthResetPage = lazyNamed(pages, "AuthResetPage");
const AuthConfigPage = lazyNamed(() => import("./server/AuthConfigPage.tsx"), "AuthConfigPage");
const AuthDemoPage = lazyNamed(() => import("./AuthDemoPage.tsx"), "AuthDemoPage");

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
