/*
 * Maps the profile, its edit form and its settings to pages that share one `Section` and are
 * loaded on demand.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed, waitUntilReady } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

// `waitUntilReady` also loads the cards that other features add, before the page renders
const Info = lazyNamed(() => import("./page/ProfileInfoPage.tsx").then(waitUntilReady), "ProfileInfoPage");
const Edit = lazyNamed(() => import("./form/ProfileEditPage.tsx").then(waitUntilReady), "ProfileEditPage");
/**
 * Needs no `waitUntilReady`, as the settings module exports no `ready` to wait for.
 */
const Settings = lazyNamed(() => import("./settings/ProfileSettingsPage.tsx"), "ProfileSettingsPage");

/**
 * The index route is "/profile" itself; `texts` lists the extra translations a page needs.
 */
export const profileRoutes: RouteDescriptor[] = [
  {
    path: "profile",
    element: <Section />,
    children: [
      { index: true, element: <Info />, texts: ["users", "leave", "files", "genders", "languages", "skills"] },
      { path: "edit", element: <Edit />, texts: ["users.own"] },
      { path: "settings", element: <Settings /> },
    ],
  },
];
