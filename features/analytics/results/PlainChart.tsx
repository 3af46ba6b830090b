import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { BarChart } from "#kit/charts/BarChart.tsx";
import { ChartLegend } from "#kit/charts/ChartLegend.tsx";
import { chartPalette, type ChartDatum, type LabelPainter } from "#kit/charts/data.ts";
import { FunnelChart } from "#kit/charts/FunnelChart.tsx";
import { PieChart } from "#kit/charts/PieChart.tsx";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";

type PlainChartProps = {
  kind: ChartType;
  data: ChartDatum[];
  /** How long its names are, where they are drawn as something else. */
  longest?: number;
  options?: { translate?: string; colors?: string[]; customLabel?: LabelPainter; type?: ScaleType };
};

/** So many letters have room side by side below the bars. */
const room = { wide: 90, phone: 30 };

const usualHeight = 256;
/** Of a pie's legend: so many lines stand there at once, and the others are scrolled to. */
const legend = { line: 28, most: 14 };

/** The chosen kind of chart, in a place of its own height. */
export function SimpleChart({ kind, data, options = {}, ...names }: PlainChartProps) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const fill = { className: "h-full w-full" };
  const longest = names.longest ?? Math.max(0, ...data.map(({ name }) => name.length));
  const isLevel = (longest + 2) * data.length <= room[isPhone ? "phone" : "wide"];
  const { t } = useTranslation("analytics");
  const { translate, colors = chartPalette } = options;
  const chart = (
    // long words that stand aslant reach below the chart
    <div
      style={{ height: kind === "pie" ? Math.max(usualHeight, Math.min(data.length, legend.most) * legend.line) : usualHeight }}
      // on paper a long legend cannot scroll
      className={`${kind === "bar" ? "" : "print:h-auto!"} ${!isLevel && longest > 14 && kind === "bar" && options.customLabel ? "pb-8" : ""}`}
    >
      {kind === "bar" && <BarChart data={data} options={{ ...options, xAxisOrientation: isLevel ? "horizontal" : "angled" }} />}
      {kind === "pie" && <PieChart data={data} options={{ ...options, percentage: true }} container={fill} />}
      {kind === "funnel" && <FunnelChart data={data} container={fill} />}
    </div>
  );
  if (!isPhone || kind !== "pie") return chart;
  // there it has no room for names beside it
  return (
    <div className="flex flex-col gap-3">
      {chart}
      <ChartLegend
        labels={data.map(({ name }) => (translate ? t(`${translate}.${name}`) : name))}
        color={data.map((_, index) => colors[index % colors.length]!)}
      />
    </div>
  );
}
