/*
 * Declares the routes for analytics reports and schemas below one shared section, with placeholder
 * elements as their content. Lists and single records ask for the read permission of their area,
 * while creating and editing ask for the write permission.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuiltReports = <UnbuiltSection title="analytics:navMenu.reports" />;
const unbuiltSchemas = <UnbuiltSection title="analytics:navMenu.schemas" />;

/**
 * Permissions are set on the innermost routes only, not on "analytics", "reports" or "schemas", so
 * a new route here needs its own list.
 */
export const analyticsRoutes: RouteDescriptor[] = [
  {
    path: "analytics",
    element: <Section />,
    children: [
      {
        path: "reports",
        children: [
          { index: true, element: unbuiltReports, permissions: ["analytics.reports.read"] },
          { path: "new", element: unbuiltReports, permissions: ["analytics.reports.write"] },
          { path: ":reportId", element: unbuiltReports, permissions: ["analytics.reports.read"] },
        ],
      },
      {
        path: "schemas",
        children: [
          { index: true, element: unbuiltSchemas, permissions: ["analytics.schemas.read"] },
          { path: "new", element: unbuiltSchemas, permissions: ["analytics.schemas.write"] },
          { path: ":schemaId", element: unbuiltSchemas, permissions: ["analytics.schemas.read"] },
          { path: ":schemaId/edit", element: unbuiltSchemas, permissions: ["analytics.schemas.write"] },
        ],
      },
    ],
  },
];
