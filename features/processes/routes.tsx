/*
 * Declares the addresses below `processes` with the permission that each page needs. Templates sit
 * directly under it and assigned processes under `active`, all inside one `Section` of the "hr"
 * module.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="processes:navMenu.group" />;
const unbuiltActive = <UnbuiltSection title="processes:navMenu.assigned" />;

/**
 * Permissions stand on the single pages and not on the parents, because the pages below one parent
 * need different ones: read for viewing a template, write for `new` and `edit`.
 */
export const processesRoutes: RouteDescriptor[] = [
  {
    path: "processes",
    element: <Section module="hr" />,
    children: [
      { index: true, element: unbuilt, permissions: ["processes.module.read"] },
      {
        path: "active",
        children: [
          { index: true, element: unbuiltActive, permissions: ["processes.active.read"] },
          // people open the process that was assigned to them
          { path: ":activeId", element: unbuiltActive },
        ],
      },
      { path: "new", element: unbuilt, permissions: ["processes.module.write"] },
      { path: ":id", element: unbuilt, permissions: ["processes.module.read"] },
      { path: ":id/edit", element: unbuilt, permissions: ["processes.module.write"] },
    ],
  },
];
