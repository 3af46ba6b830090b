import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="locations:navMenu.locations" />;

export const locationsRoutes: RouteDescriptor[] = [
  {
    path: "locations",
    permissions: ["locations.module.self.read"],
    element: <Section module="hr" />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["locations.module.self.write"] },
      { path: ":id", element: unbuilt },
      { path: ":id/edit", element: unbuilt, permissions: ["locations.module.self.write"] },
    ],
  },
];
