import type { ScaleType } from "./kinds.ts";
import type { ScalePayload } from "./scales.ts";

// Results of a report's figures. `value` contains an `AnalyticsResultValue` as JSON.

type Point = { name: string; value: number };

/** A row of a list or a point of a diagram. */
export type AnalyticsResultItem = {
  /** Plain text, such as a department's name. */
  key: string;
  /** Translation key shown with the text or instead of it, with its context. */
  translateKey?: string;
  context?: string;
  value: number | string;
  /** Translation key of the unit. */
  translateValue?: string;
  /** Number that decides between singular and plural of the unit, if `value` is a text such as "20-30". */
  translateCount?: number;
  /** Sorted descending. */
  ordering: number;
};

/**
 * Ratings in the submissions of a form. For mood and choice scales, `min`, `max` and `avg` map each option to the percentage of submissions
 * whose lowest, highest or mean rating it is. For number scales, each submission counts with its mean rating, and the three values are the
 * lowest, highest and mean of these.
 */
export type AnalyticsSurveySummary<Result = Record<string, number> | number> = {
  type: ScaleType;
  payload: ScalePayload;
  min?: Result;
  max?: Result;
  avg?: Result;
  /** For custom scales: percentage of submissions per option, by their mean rating. */
  data?: { label: string; value: number }[];
  count: number;
};
/** Counts submissions by their lowest, highest and mean rating, per position on the scale. */
export type AnalyticsSurveyDiagram = AnalyticsSurveySummary<Point[]>;

export type AnalyticsEnps = {
  count: number;
  enps: number | string;
  promoters: number;
  passives: number;
  detractors: number;
  engagementRate: string;
};
export type AnalyticsEnpsDiagramData = { enps: number | string; engagementRate: string; categories: Point[]; rating: Point[] };

export type AnalyticsAge = { years: number; months: number };

export type AnalyticsResultValue =
  | { type: "list" | "value"; data: AnalyticsResultItem[] }
  | { type: "custom"; data: [AnalyticsSurveySummary | AnalyticsSurveyDiagram | AnalyticsEnps | AnalyticsEnpsDiagramData | AnalyticsAge] };
