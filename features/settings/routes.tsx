/*
 * Puts the settings section under one parent route, whose bare address redirects to the "main"
 * page so that a tab is open at once.
 */
import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";
import { settingsPermissions } from "./constants.ts";

/**
 * Both lazy components call this function, but the module behind the import is evaluated only
 * once.
 */
const pages = () => import("./pages.ts");
const Root = lazyNamed(pages, "SettingsRoot");
const Page = lazyNamed(pages, "SettingsPage");

export const settingsRoutes: RouteDescriptor[] = [
  {
    path: "settings",
    permissions: settingsPermissions,
    compare: "some",
    element: (
      <Section>
        <Root />
      </Section>
    ),
    children: [
      { index: true, element: <Navigate to="/settings/main" replace /> },
      { path: ":settingId?", element: <Page /> },
    ],
  },
];
