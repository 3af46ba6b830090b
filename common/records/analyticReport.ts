import { choice, declareRecord, json, link, moment, number, owned, text, type RecordOf } from "../record.ts";
import type { BlockFilters, Details } from "../analyticsDetails.ts";
import { analyticsFormats } from "./analyticSchema.ts";

export const analyticsReportStatuses = ["pending", "ready", "error"] as const;
export type AnalyticsReportStatus = (typeof analyticsReportStatuses)[number];

/** Figures as they were when somebody asked for them. */
export const analyticReport = declareRecord(
  "analyticReport",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(analyticsReportStatuses, { required: true, default: "pending" }),
    /** The schedule by which it was made. */
    regularReportId: link("analyticRegularReport"),
  },
  { blocks: owned("analyticBlock", "reportId", "ordering") },
);

/** What a schema counted for some days. */
export const analyticBlock = declareRecord(
  "analyticBlock",
  {
    reportId: link("analyticReport", { required: true }),
    name: text({ max: 190 }),
    ordering: number({ integer: true }),
    format: choice(analyticsFormats, { required: true }),
    /** Nothing once the schema is deleted. */
    schemaId: link("analyticSchema"),
    filters: json<BlockFilters>({ default: {} }),
  },
  {
    /** Its titles, as they were. */
    sections: owned("analyticSection", "blockId", "ordering"),
    fieldsValues: owned("analyticSectionFieldValue", "blockId", "ordering"),
  },
);

/** One figure. */
export const analyticSectionFieldValue = declareRecord("analyticSectionFieldValue", {
  blockId: link("analyticBlock", { required: true }),
  fieldId: link("analyticSectionField"),
  /** The title above it, as it was: one of those of its block. */
  sectionId: link("analyticSection"),
  /** Its place in the whole block. */
  ordering: number({ integer: true }),
  /** An `AnalyticsResultValue` as JSON; nothing until it is counted. */
  value: text(),
  details: json<Details>({ default: {} }),
  /** Whether some or all of its details had been deleted before. Without any it is not counted. */
  lost: choice(["some", "all"]),
  /** With which options it was counted, as JSON. */
  options: text(),
  /** The first and the last day, each as its beginning in UTC. */
  start: moment(),
  end: moment(),
});

export type AnalyticsReport = RecordOf<typeof analyticReport>;
export type AnalyticsFieldValue = RecordOf<typeof analyticSectionFieldValue>;
