import { calculated, choice, declareRecord, json, link, number, owned, text, type RecordOf } from "../record.ts";
import type { DetailName, Details } from "../analyticsDetails.ts";

/** Subject of a schema. */
export const analyticsEntities = ["Candidate", "User", "Company"] as const;
export type AnalyticsEntity = (typeof analyticsEntities)[number];

/** "range" covers several days, "instance" the state on one day. */
export const analyticsTimeframes = ["instance", "range"] as const;
export type AnalyticsTimeframe = (typeof analyticsTimeframes)[number];

/** Diagrams contain a single figure. */
export const analyticsFormats = ["text", "diagram"] as const;
export type AnalyticsFormat = (typeof analyticsFormats)[number];

/** Time unit of a diagram's x-axis. */
export const analyticsXRanges = ["years", "months", "days"] as const;
export type AnalyticsXRange = (typeof analyticsXRanges)[number];

export const analyticsDiagramTypes = ["funnel", "pie", "bar"] as const;
export type AnalyticsDiagramType = (typeof analyticsDiagramTypes)[number];

export type AnalyticsOptions = { diagramType?: AnalyticsDiagramType | AnalyticsDiagramType[]; xRange?: AnalyticsXRange | "" };

/** Template of a report block. */
export const analyticSchema = declareRecord(
  "analyticSchema",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    entity: choice(analyticsEntities, { required: true }),
    period: choice(analyticsTimeframes, { required: true }),
    format: choice(analyticsFormats, { required: true }),
  },
  { sections: owned("analyticSection", "schemaId", "ordering") },
);

/** Section of a schema or of a report block, which keeps its own copy of the titles. */
export const analyticSection = declareRecord(
  "analyticSection",
  {
    schemaId: link("analyticSchema", { owner: true }),
    blockId: link("analyticBlock", { owner: true }),
    name: text({ max: 190 }),
    ordering: number({ integer: true }),
  },
  { fields: owned("analyticSectionField", "sectionId", "ordering") },
);

/** A figure to calculate. Fields removed from a schema are kept for existing reports. */
export const analyticSectionField = declareRecord(
  "analyticSectionField",
  {
    sectionId: link("analyticSection"),
    ordering: number({ integer: true }),
    /** Category and property that identify the figure in `AnalyticsCategories`. */
    category: text({ required: true, max: 190 }),
    property: text({ required: true, max: 190 }),
    /** Default filters, which a report can override. */
    details: json<Details>({ default: {} }),
    options: json<AnalyticsOptions>({ default: {} }),
  },
  {},
  calculated<{
    /** Filters that the schema leaves open and every report has to provide. */
    required_details: DetailName[];
  }>(),
);

export type AnalyticsSchema = RecordOf<typeof analyticSchema>;
export type AnalyticsSectionField = RecordOf<typeof analyticSectionField>;

/** Allowed filters and display options of a property. */
export type AnalyticsPropertySpec = {
  details: { name: DetailName }[];
  options: { diagramType?: AnalyticsDiagramType[]; xRange?: string };
};
/** Properties by category, in display order. */
export type AnalyticsCategories = Record<string, Record<string, AnalyticsPropertySpec>>;
