import { DataBarVerticalRegular, DataFunnelRegular, DataPieRegular } from "@fluentui/react-icons";

/** The kinds of drawing that a diagram can be switched to. */
export const chartTypeOptions = [
  { type: "funnel", icon: DataFunnelRegular, tooltipKey: "core:types.constants.charts.funnelChart" },
  { type: "pie", icon: DataPieRegular, tooltipKey: "core:types.constants.charts.pieChart" },
  { type: "bar", icon: DataBarVerticalRegular, tooltipKey: "core:types.constants.charts.barChart" },
] as const;
export type ChartType = (typeof chartTypeOptions)[number]["type"];
