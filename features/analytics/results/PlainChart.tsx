import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { BarChart } from "#kit/charts/BarChart.tsx";
import { ChartLegend } from "#kit/charts/ChartLegend.tsx";
import { chartPalette, type ChartDatum, type LabelRenderer } from "#kit/charts/data.ts";
import { FunnelChart } from "#kit/charts/FunnelChart.tsx";
import { PieChart } from "#kit/charts/PieChart.tsx";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";

type PlainChartProps = {
  kind: ChartType;
  data: ChartDatum[];
  /** Length of the longest label, if `options.customLabel` renders other texts than the names in `data`. */
  labelLength?: number;
  options?: { translate?: string; colors?: string[]; customLabel?: LabelRenderer; type?: ScaleType };
};

/** Number of characters that fit side by side below the bars. */
const maxCharacters = { wide: 90, phone: 30 };
/** Length up to which an angled label fits into the height of the chart. */
const maxAngledLength = 14;
/** Number of characters that stay free between two labels. */
const labelGap = 2;

/** Heights in pixels. */
const defaultHeight = 256;
const legendLineHeight = 28;
/** Longer legends scroll. */
const maxLegendLines = 14;

const lengthOfLongestName = (data: ChartDatum[]) => Math.max(0, ...data.map(({ name }) => name.length));

/** Shows a chart of the selected type, with a height that fits its labels. */
export function PlainChart({ kind, data, labelLength = lengthOfLongestName(data), options = {} }: PlainChartProps) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const fill = { className: "h-full w-full" };
  const hasHorizontalLabels = (labelLength + labelGap) * data.length <= maxCharacters[isPhone ? "phone" : "wide"];
  const { t } = useTranslation("analytics");
  const { translate, colors = chartPalette } = options;
  const legendHeight = Math.min(data.length, maxLegendLines) * legendLineHeight;
  const height = kind === "pie" ? Math.max(defaultHeight, legendHeight) : defaultHeight;
  // the chart shortens names, but not custom labels
  const hasLongAngledLabels = !!options.customLabel && !hasHorizontalLabels && labelLength > maxAngledLength;
  const barClasses = hasLongAngledLabels ? "pb-8" : "";
  const chart = (
    // printed charts grow with their legend, which cannot scroll on paper
    <div style={{ height }} className={kind === "bar" ? barClasses : "print:h-auto!"}>
      {kind === "bar" && <BarChart data={data} options={{ ...options, xAxisOrientation: hasHorizontalLabels ? "horizontal" : "angled" }} />}
      {kind === "pie" && <PieChart data={data} options={{ ...options, percentage: true }} container={fill} />}
      {kind === "funnel" && <FunnelChart data={data} container={fill} />}
    </div>
  );
  if (!isPhone || kind !== "pie") return chart;
  // on phones there is no space for labels beside the pie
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
