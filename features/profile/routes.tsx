import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="profile:helmet" />;

export const profileRoutes: RouteDescriptor[] = [
  {
    path: "profile",
    element: <Section />,
    children: [
      { index: true, element: unbuilt },
      { path: "edit", element: unbuilt },
      { path: "settings", element: unbuilt },
    ],
  },
];
