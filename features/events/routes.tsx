import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="events:navMenu.calendar" />;
const unbuiltTypes = <UnbuiltSection title="events:navMenu.eventsTypes" />;

export const eventsRoutes: RouteDescriptor[] = [
  {
    path: "calendar",
    element: <Section module="calendar" />,
    // one page: the address chooses a dialog over it
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt },
      { path: ":eventId", element: unbuilt },
    ],
  },
  {
    path: "events-types",
    permissions: ["events.type.module.read"],
    element: <Section module="calendar" />,
    children: [
      { index: true, element: unbuiltTypes },
      { path: "new", element: unbuiltTypes, permissions: ["events.type.module.write"] },
      { path: ":eventTypeId", element: <Navigate to="./edit" replace />, permissions: ["events.type.module.write"] },
      { path: ":eventTypeId/edit", element: unbuiltTypes, permissions: ["events.type.module.write"] },
    ],
  },
];
