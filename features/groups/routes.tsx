import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="groups:navMenu.groups" />;

export const groupsRoutes: RouteDescriptor[] = [
  {
    path: "groups",
    element: <Section module="hr" />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["groups.module.write"] },
      { path: ":id", element: unbuilt },
      { path: ":id/members", element: unbuilt, permissions: ["groups.information.assign"] },
      { path: ":id/heads", element: unbuilt, permissions: ["groups.information.assign"] },
      { path: ":id/edit", element: unbuilt, permissions: ["groups.module.write"] },
      { path: ":id/posts/new", element: unbuilt },
      { path: ":id/posts/:postId/edit", element: unbuilt },
    ],
  },
];
