import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed, untilReady } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const Info = lazyNamed(() => import("./page/ProfileInfoPage.tsx").then(untilReady), "ProfileInfoPage");
const Edit = lazyNamed(() => import("./form/ProfileEditPage.tsx").then(untilReady), "ProfileEditPage");
const Settings = lazyNamed(() => import("./settings/ProfileSettingsPage.tsx"), "ProfileSettingsPage");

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
