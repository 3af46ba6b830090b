import { choice, declareRecord, json, link, owned, text, type RecordOf } from "../record.ts";

/** How wide a widget is and how high, in cells of the panel. */
export const widgetSizes = ["1:1", "2:1", "3:1", "3:2", "3:4", "6:4"] as const;
export type WidgetSize = (typeof widgetSizes)[number];

/** What somebody chose in each filter: ids or words, one value, or null where nothing narrows any more. */
export type WidgetFilters = Record<string, string[] | string | null>;
/** The chosen records of each filter by their ids, as far as a widget tells of them. */
export type WidgetNames = Record<string, Record<string, { id?: string; name?: string | null; status?: string }>>;

/** What the bars or slices of a diagram stand for. */
export const diagramData = ["hiringSteps", "vacancies", "recruiters", "platforms"] as const;
export const diagramTimes = ["current_state", "all_time", "period_new_candidates", "period_all_candidates"] as const;
export const diagramPeriods = ["current_month", "current_quarter", "current_year", "custom"] as const;
/** What a diagram shows, and over what time. A period of one's own has a first and a last day. */
export type DiagramSettings = {
  dataToDisplay?: (typeof diagramData)[number];
  timeRange?: (typeof diagramTimes)[number];
  period?: (typeof diagramPeriods)[number];
  start?: string;
  end?: string;
};

/** The settings of a widget. Each type has its own; these are known to several. */
export type WidgetPayload = DiagramSettings & {
  color?: string;
  filters?: WidgetFilters;
  additionalInfo?: WidgetNames;
  [setting: string]: unknown;
};

/** A page of the dashboard, which belongs to one person alone. */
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
  /** Column and row of its first cell, as texts. */
  coordinates: json<string[]>({ required: true, default: ["0", "0"] }),
  payload: json<WidgetPayload>({ required: true, default: {} }),
});

export type DashboardPanel = RecordOf<typeof dashboardPanel>;
export type DashboardWidget = RecordOf<typeof dashboardWidget>;
