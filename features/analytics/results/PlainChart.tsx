import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { BarChart } from "#kit/charts/BarChart.tsx";
import type { ChartDatum, LabelPainter } from "#kit/charts/data.ts";
import { FunnelChart } from "#kit/charts/FunnelChart.tsx";
import { PieChart } from "#kit/charts/PieChart.tsx";
import type { ScaleType } from "#common/kinds.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";

type PlainChartProps = {
  kind: ChartType;
  data: ChartDatum[];
  options?: { translate?: string; colors?: string[]; customLabel?: LabelPainter; type?: ScaleType };
};

/** So many letters have room side by side below the bars. */
const room = { wide: 90, phone: 30 };

/** The chosen kind of chart, in a place of its own height. */
export function PlainChart({ kind, data, options }: PlainChartProps) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const fill = { className: "h-full w-full" };
  const longest = Math.max(0, ...data.map(({ name }) => name.length));
  const isLevel = (longest + 2) * data.length <= room[isPhone ? "phone" : "wide"];
  return (
    <div className="h-64">
      {kind === "bar" && <BarChart data={data} options={{ ...options, xAxisOrientation: isLevel ? "horizontal" : "angled" }} />}
      {kind === "pie" && <PieChart data={data} options={{ ...options, percentage: true }} container={fill} />}
      {kind === "funnel" && <FunnelChart data={data} container={fill} />}
    </div>
  );
}
