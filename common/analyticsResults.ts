import type { ScaleType } from "./kinds.ts";
import type { ScalePayload } from "./scales.ts";

// What the figures of a report hold: an `AnalyticsResultValue` stands as JSON in each `value`.

type Point = { name: string; value: number };

/** One line of a list or a diagram. */
export type AnalyticsResultItem = {
  /** A text of its own, such as the name of a department. */
  key: string;
  /** The word behind it, or in its place, with its context. */
  translateKey?: string;
  context?: string;
  value: number | string;
  /** The word for its unit. */
  translateValue?: string;
  translateCount?: number;
  /** The highest comes first. */
  ordering: number;
};

/**
 * What people answered. Of faces and words it is told how many chose each, in the lowest, the highest and the mean answer of each
 * sheet. Of numbers it is told between which the means of the sheets lie, and what their own mean is.
 */
export type AnalyticsSurveySummary<Result = Record<string, number> | number> = {
  type: ScaleType;
  payload: ScalePayload;
  min?: Result;
  max?: Result;
  avg?: Result;
  /** Of a scale of options: how many per cent chose each. */
  data?: { label: string; value: number }[];
  count: number;
};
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
