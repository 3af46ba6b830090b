import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="dashboard:navMenu.dashboard" />;

export const dashboardRoutes: RouteDescriptor[] = [
  {
    path: "/dashboard",
    element: <Section />,
    children: [
      { index: true, element: unbuilt },
      { path: "panel/new", element: unbuilt },
      { path: "panel/:id/edit", element: unbuilt },
    ],
  },
];
