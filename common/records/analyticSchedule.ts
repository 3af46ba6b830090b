import { choice, declareRecord, flag, json, link, many, moment, number, owned, text, type RecordOf } from "../record.ts";
import type { Id } from "../api.ts";
import type { BlockFilters, Details } from "../analyticsDetails.ts";
import type { AnalyticsOptions } from "./analyticSchema.ts";

export const analyticsFrequencies = ["daily", "weekly", "monthly", "yearly"] as const;
export type AnalyticsFrequency = (typeof analyticsFrequencies)[number];

export const analyticsScheduleStatuses = ["paused", "active", "archived"] as const;

/** Schedule for recurring reports or a single later one. */
export const analyticRegularReport = declareRecord(
  "analyticRegularReport",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    /** False for a single report. */
    regular: flag(),
    /** Interval in days, weeks, months or years. */
    frequencyMetric: choice(analyticsFrequencies),
    frequencyValue: number({ integer: true, min: 1, max: 1000 }),
    /** Weekday ("0" is Monday), day of the month ("1" to "31"), or "MM-dd". */
    frequencyValueDetails: text({ max: 5 }),
    nextReportAt: moment({ required: true }),
    status: choice(analyticsScheduleStatuses, { required: true, default: "active" }),
    /** Receives a notification for each report. */
    authorId: link("user"),
  },
  {
    regularReportsData: owned("analyticRegularReportData", "regularReportId", "ordering"),
    reports: many("analyticReport", "regularReportId", "-createdAt"),
  },
);

/** A block of each scheduled report. Details and options are keyed by the schema's field ids. */
export const analyticRegularReportData = declareRecord("analyticRegularReportData", {
  regularReportId: link("analyticRegularReport", { required: true }),
  blockName: text({ max: 190 }),
  schemaId: link("analyticSchema", { required: true }),
  /** Length of the reported period, which ends on the day before the report. */
  periodMetric: choice(analyticsFrequencies),
  periodValue: number({ integer: true, min: 1, max: 1000 }),
  details: json<Record<Id, Details>>({ default: {} }),
  options: json<Record<Id, AnalyticsOptions>>({ default: {} }),
  filters: json<BlockFilters>({ default: {} }),
  ordering: number({ integer: true }),
});

export type AnalyticsSchedule = RecordOf<typeof analyticRegularReport>;
export type AnalyticsScheduleData = RecordOf<typeof analyticRegularReportData>;
