import type { SectionNames } from "#kit/section/names.ts";

// What its two sections go by: said once, for their descriptor and for their stores.

/** What reports count. */
export const schemasNames = {
  key: "analytics.schemas",
  param: "schemaId",
  permissions: { read: "analytics.schemas.read", write: "analytics.schemas.write" },
} as const satisfies SectionNames;

/** Figures, as they were when somebody asked for them. */
export const reportsNames = {
  key: "analytics.reports",
  param: "reportId",
  permissions: { read: "analytics.reports.read", write: "analytics.reports.write" },
} as const satisfies SectionNames;
