import type { SectionNames } from "#kit/section/names.ts";

// What its two sections go by: said once, for their descriptor and for their stores. Each key stands alone: whoever may
// order reports need not be able to read them. So either key opens the section, and its pages name theirs.

/** What reports count. */
export const schemasNames = {
  key: "analytics.schemas",
  param: "schemaId",
  rights: { read: ["analytics.schemas.read", "analytics.schemas.write"], write: "analytics.schemas.write" },
} as const satisfies SectionNames;

/** Figures, as they were when somebody asked for them. */
export const reportsNames = {
  key: "analytics.reports",
  param: "reportId",
  rights: { read: ["analytics.reports.read", "analytics.reports.write"], write: "analytics.reports.write" },
} as const satisfies SectionNames;
