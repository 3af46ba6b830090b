/*
 * Declares the two record sections of the analytics feature, schemas and reports, and derives the
 * types of their entries. A schema is requested with its sections, both on its own and when it is
 * selected in another form. A report needs a deeper set of relations, which is written once and
 * used for both the request and the type, so that the two agree.
 */
import { analyticReport } from "#common/records/analyticReport.ts";
import { analyticSchema } from "#common/records/analyticSchema.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { reportsNames, schemasNames } from "./names.ts";

export type SchemaEntry = RecordWith<"analyticSchema">;

export const schemas = declareSection({
  ...schemasNames,
  record: analyticSchema,
  one: "Schema",
  path: "/analytics/schema",
  relations: ["sections"],
  // the report's form continues with the sections of a selected schema
  requestRelations: { select: ["sections"] },
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  savedListState: ["perPage", "page"],
  commandPermissions: { view: "analytics.schemas.read" },
  // Ignores the record: whoever may read schemas can open each of them.
  canOpen: (_, can) => can("analytics.schemas.read"),
  select: { orderBy: "name", orderDir: "asc" },
  event: "analytics:schema.update",
});

/**
 * `as const` keeps the paths as literal types. As plain strings they could not tell ReportEntry
 * which relations are present.
 */
const reportRelations = [
  "regularReport",
  "blocks.schema",
  "blocks.fieldsValues",
  "blocks.fieldsValues.section",
  "blocks.fieldsValues.field",
  "blocks.fieldsValues.field.section",
] as const;

export type ReportEntry = RecordWith<"analyticReport", (typeof reportRelations)[number]>;
/**
 * `blocks` can be absent, as in list responses, so NonNullable is needed before the item type can
 * be taken. FigureEntry does the same one level deeper.
 */
export type BlockEntry = NonNullable<ReportEntry["blocks"]>[number];
export type FigureEntry = NonNullable<BlockEntry["fieldsValues"]>[number];

/** Responses for the list contain no blocks, because only a report's page shows them. */
export const reports = declareSection({
  ...reportsNames,
  record: analyticReport,
  one: "Report",
  paged: true,
  hasPage: true,
  savedListState: ["filters", "perPage", "page"],
  relations: { item: reportRelations },
  commandPermissions: { view: "analytics.reports.read" },
  // reports cannot be edited, only created again
  isAllowed: (command) => command !== "edit",
  canOpen: (_, can) => can("analytics.reports.read"),
  event: "analytics:report.update",
});
