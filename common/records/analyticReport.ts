import { choice, declareRecord, json, link, moment, number, owned, text, type RecordOf } from "../record.ts";
import type { BlockFilters, Details } from "../analyticsDetails.ts";
import { analyticsFormats } from "./analyticSchema.ts";

export const analyticsReportStatuses = ["pending", "ready", "error"] as const;
export type AnalyticsReportStatus = (typeof analyticsReportStatuses)[number];

/** A calculated report. Later changes of the company's data do not affect it. */
export const analyticReport = declareRecord(
  "analyticReport",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(analyticsReportStatuses, { required: true, default: "pending" }),
    /** Schedule that created the report. */
    regularReportId: link("analyticRegularReport"),
  },
  { blocks: owned("analyticBlock", "reportId", "ordering") },
);

/** Results of one schema for a period. */
export const analyticBlock = declareRecord(
  "analyticBlock",
  {
    reportId: link("analyticReport", { required: true }),
    name: text({ max: 190 }),
    ordering: number({ integer: true }),
    format: choice(analyticsFormats, { required: true }),
    /** Null once the schema is deleted. */
    schemaId: link("analyticSchema"),
    filters: json<BlockFilters>({ default: {} }),
  },
  {
    /** Copy of the schema's section titles. */
    sections: owned("analyticSection", "blockId", "ordering"),
    fieldsValues: owned("analyticSectionFieldValue", "blockId", "ordering"),
  },
);

/** Result of one figure. */
export const analyticSectionFieldValue = declareRecord("analyticSectionFieldValue", {
  blockId: link("analyticBlock", { required: true }),
  fieldId: link("analyticSectionField"),
  /** Section of the block that contains the figure. */
  sectionId: link("analyticSection"),
  /** Position within the block. */
  ordering: number({ integer: true }),
  /** JSON of an `AnalyticsResultValue`; empty until calculated. */
  value: text(),
  details: json<Details>({ default: {} }),
  /**
   * Whether some or all records of its filters were deleted. With all deleted, the figure is not calculated. In responses, "later" means
   * that the result still includes deleted ones.
   */
  lost: choice(["some", "all", "later"]),
  /** Options of the calculation, as JSON. */
  options: text(),
  /** First and last day of the results, as timestamps at midnight UTC. */
  start: moment(),
  end: moment(),
});

export type AnalyticsReport = RecordOf<typeof analyticReport>;
export type AnalyticsFieldValue = RecordOf<typeof analyticSectionFieldValue>;
