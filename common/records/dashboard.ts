import { choice, declareRecord, json, link, owned, text, type RecordOf } from "../record.ts";

/** Width and height of a widget, in cells. */
export const widgetSizes = ["1:1", "2:1", "3:1", "3:2", "3:4", "6:4"] as const;
export type WidgetSize = (typeof widgetSizes)[number];

/** Selected filter values: ids or keywords, a single value, or null for no filter. */
export type WidgetFilters = Record<string, string[] | string | null>;
/** Selected records of each filter by id, as far as the widget displays them. */
export type WidgetNames = Record<string, Record<string, { id?: string; name?: string | null; status?: string }>>;

/** Grouping of a diagram's bars or slices. */
export const diagramData = ["hiringSteps", "vacancies", "recruiters", "platforms"] as const;
export const diagramTimes = ["current_state", "all_time", "period_new_candidates", "period_all_candidates"] as const;
export const diagramPeriods = ["current_month", "current_quarter", "current_year", "custom"] as const;
/** Data and period of a diagram. A custom period has a first and a last day. */
export type DiagramSettings = {
  dataToDisplay?: (typeof diagramData)[number];
  timeRange?: (typeof diagramTimes)[number];
  period?: (typeof diagramPeriods)[number];
  start?: string;
  end?: string;
};

/** Widget settings. Each type has its own; these are shared by several. */
export type WidgetPayload = DiagramSettings & {
  color?: string;
  filters?: WidgetFilters;
  additionalInfo?: WidgetNames;
  [setting: string]: unknown;
};

/** Dashboard page of one user. */
export const dashboardPanel = declareRecord(
  "dashboardPanels",
  { name: text({ required: true, max: 190 }), userId: link("user", { required: true }) },
  { widgets: owned("dashboardPanelsWidgets", "panelId") },
);

export const dashboardWidget = declareRecord("dashboardPanelsWidgets", {
  panelId: link("dashboardPanels", { owner: true }),
  type: text({ required: true, max: 190 }),
  name: text({ max: 50 }),
  size: choice(widgetSizes, { required: true, default: "3:2" }),
  /** Column and row of the first cell, as strings. */
  coordinates: json<string[]>({ required: true, default: ["0", "0"] }),
  payload: json<WidgetPayload>({ required: true, default: {} }),
});

export type DashboardPanel = RecordOf<typeof dashboardPanel>;
export type DashboardWidget = RecordOf<typeof dashboardWidget>;
