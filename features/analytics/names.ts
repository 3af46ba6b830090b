import type { SectionNames } from "#kit/section/names.ts";

// Names shared by the sections' descriptors and stores.

/** Report templates. */
export const schemasNames = {
  key: "analytics.schemas",
  param: "schemaId",
  permissions: { read: "analytics.schemas.read", write: "analytics.schemas.write" },
} as const satisfies SectionNames;

/** Calculated reports. */
export const reportsNames = {
  key: "analytics.reports",
  param: "reportId",
  permissions: { read: "analytics.reports.read", write: "analytics.reports.write" },
} as const satisfies SectionNames;
