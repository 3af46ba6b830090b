import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="knowledge:navMenu.knowledge" />;

export const knowledgeRoutes: RouteDescriptor[] = [
  {
    path: "knowledge",
    permissions: ["knowledge.module.public.read"],
    element: <Section module="hr" />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["knowledge.module.create"] },
      { path: ":id", element: unbuilt },
      { path: ":id/edit", element: unbuilt },
      { path: ":id/new", element: unbuilt, permissions: ["knowledge.module.create"] },
    ],
  },
];
