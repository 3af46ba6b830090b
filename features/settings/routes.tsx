import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="settings:navMenu.settings" />;

export const settingsRoutes: RouteDescriptor[] = [
  {
    path: "settings",
    permissions: ["settings.main.write", "settings.notifications.write", "settings.modules.write"],
    compare: "some",
    element: <Section />,
    children: [
      { index: true, element: <Navigate to="/settings/main" replace /> },
      { path: ":settingId?", element: unbuilt },
    ],
  },
];
