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

type SimpleChartProps = {
  kind: ChartType;
  data: ChartDatum[];
  /** Length of the longest label, if labels are rendered as something else than text. */
  labelLength?: number;
  options?: { translate?: string; colors?: string[]; customLabel?: LabelRenderer; type?: ScaleType };
};

/** Number of characters that fit side by side below the bars. */
const maxCharacters = { wide: 90, phone: 30 };

const defaultHeight = 256;
/** Height of a legend's line in pixels, and the number of lines before it scrolls. */
const legend = { lineHeight: 28, maxLines: 14 };

/** Shows a chart of the selected type, with a height that fits its labels. */
export function SimpleChart({ kind, data, options = {}, ...rest }: SimpleChartProps) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const fill = { className: "h-full w-full" };
  const labelLength = rest.labelLength ?? Math.max(0, ...data.map(({ name }) => name.length));
  const hasHorizontalLabels = (labelLength + 2) * data.length <= maxCharacters[isPhone ? "phone" : "wide"];
  const { t } = useTranslation("analytics");
  const { translate, colors = chartPalette } = options;
  const chart = (
    // rotated labels extend below the chart
    <div
      style={{
        height: kind === "pie" ? Math.max(defaultHeight, Math.min(data.length, legend.maxLines) * legend.lineHeight) : defaultHeight,
      }}
      // a long legend cannot scroll on paper
      className={`${kind === "bar" ? "" : "print:h-auto!"} ${!hasHorizontalLabels && labelLength > 14 && kind === "bar" && options.customLabel ? "pb-8" : ""}`}
    >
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
