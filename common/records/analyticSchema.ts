import { calculated, choice, declareRecord, json, link, number, owned, text, type RecordOf } from "../record.ts";
import type { DetailName, Details } from "../analyticsDetails.ts";

/** Whom a schema counts. */
export const analyticsEntities = ["Candidate", "User", "Company"] as const;
export type AnalyticsEntity = (typeof analyticsEntities)[number];

/** Over several days, or as things stand on one. */
export const analyticsTimeframes = ["instance", "range"] as const;
export type AnalyticsTimeframe = (typeof analyticsTimeframes)[number];

/** A diagram shows a single figure. */
export const analyticsFormats = ["text", "diagram"] as const;
export type AnalyticsFormat = (typeof analyticsFormats)[number];

/** The time step of a diagram. */
export const analyticsXRanges = ["years", "months", "days"] as const;
export type AnalyticsXRange = (typeof analyticsXRanges)[number];

export const analyticsDiagramTypes = ["funnel", "pie", "bar"] as const;
export type AnalyticsDiagramType = (typeof analyticsDiagramTypes)[number];

export type AnalyticsOptions = { diagramType?: AnalyticsDiagramType | AnalyticsDiagramType[]; xRange?: AnalyticsXRange | "" };

/** What a report counts. */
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

/** A part of a schema, or of a block of a report, which keeps the titles that it was made with. */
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

/** A figure to be counted. One that its schema has no more stays for the reports that tell of it. */
export const analyticSectionField = declareRecord(
  "analyticSectionField",
  {
    sectionId: link("analyticSection"),
    ordering: number({ integer: true }),
    /** Where it stands in the catalogue. */
    category: text({ required: true, max: 190 }),
    property: text({ required: true, max: 190 }),
    /** To what it is narrowed unless a report says otherwise. */
    details: json<Details>({ default: {} }),
    options: json<AnalyticsOptions>({ default: {} }),
  },
  {},
  calculated<{
    /** What every report has to say, since the schema leaves it open. */
    required_details: DetailName[];
  }>(),
);

export type AnalyticsSchema = RecordOf<typeof analyticSchema>;
export type AnalyticsSectionField = RecordOf<typeof analyticSectionField>;

/** What a schema may hold: of a property, the details by which it is narrowed and how it is drawn. */
export type AnalyticsPropertySpec = {
  details: { name: DetailName }[];
  options: { diagramType?: AnalyticsDiagramType[]; xRange?: string };
};
/** By category and property, in the order of the screen. */
export type AnalyticsCategories = Record<string, Record<string, AnalyticsPropertySpec>>;
