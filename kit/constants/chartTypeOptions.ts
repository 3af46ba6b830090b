/*
 * Lists the selectable chart types with their icons and tooltip keys.
 */
import { DataBarVerticalRegular, DataFunnelRegular, DataPieRegular } from "@fluentui/react-icons";

/** Chart types that a diagram can switch between. */
export const chartTypeOptions = [
  { type: "funnel", icon: DataFunnelRegular, tooltipKey: "core:types.constants.charts.funnelChart" },
  { type: "pie", icon: DataPieRegular, tooltipKey: "core:types.constants.charts.pieChart" },
  { type: "bar", icon: DataBarVerticalRegular, tooltipKey: "core:types.constants.charts.barChart" },
] as const;
/**
 * Derived from the list, whose `as const` keeps the literals, so a new entry extends this union by
 * itself.
 */
export type ChartType = (typeof chartTypeOptions)[number]["type"];
