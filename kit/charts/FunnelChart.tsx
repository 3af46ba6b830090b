/*
 * Draws a funnel of stacked trapezoids next to a legend with values and shares. The values are
 * turned into running sums, which give the upper and lower edge of a stage as fractions of the
 * measured height. Legend entries and stages take their handlers from the same hook by index, so
 * data, values and stages must stay in the same order. The active index then selects what the
 * tooltip shows.
 */
import { formatNumber } from "#core/i18n/numbers.ts";
import { ChartTip } from "./ChartTip.tsx";
import { colorsByName, formatShare, sumOf, toNumber, type ChartDatum } from "./data.ts";
import { borderOf, seriesStyle } from "./shapes.ts";
import { ShareLegend } from "./ShareLegend.tsx";
import { useActiveDatum } from "./useActiveDatum.ts";
import { useSize } from "./useSize.ts";

type FunnelChartOptions = {
  palette?: string[];
  /** "2d" shifts the stages alternately to the left and right. */
  style?: "flat" | "2d";
  textColor?: string;
  /** SVG transform of every stage in the "flat" style. */
  transformLayer?: string;
};
type FunnelChartProps = { data: ChartDatum[]; options?: FunnelChartOptions; container?: { className?: string } };

/** Width of the funnel's ends, as a share of the chart's width. */
const [topWidth, bottomWidth] = [0.65, 0.15];

/** Funnel whose stages are as high as their share. */
export function FunnelChart({ data, options = {}, container }: FunnelChartProps) {
  const { palette, style = "flat", textColor, transformLayer } = options;
  const { ref, width, height } = useSize<HTMLDivElement>();
  const { active, pointerProps, chartProps } = useActiveDatum(data.map(({ name, value }) => `${name}: ${formatNumber(toNumber(value))}`));

  const values = data.map(({ value }) => toNumber(value));
  const total = sumOf(data);
  // Colours are looked up by name, so stages with equal names share a colour.
  const colors = colorsByName(
    data.map(({ name }) => name),
    palette,
  );
  /** `relativeHeight` is 0 at the top and 1 at the bottom. */
  const halfWidthAt = (relativeHeight: number) => (width * (topWidth - (topWidth - bottomWidth) * relativeHeight)) / 2;
  // Sum of the stages above the current one. It starts at 0 on each render and relies on map
  // running in order. Values 3 and 1 give the ranges 0 to 0.75 and 0.75 to 1. If the total is 0,
  // the stages collapse to the top edge instead of dividing by zero.
  let previousSum = 0;
  const stages = values.map((value) => {
    const [from, to] = total ? [previousSum / total, (previousSum + value) / total] : [0, 0];
    previousSum += value;
    // A stage's lower width equals the next one's upper width, so the sides form straight lines.
    // At a width of 200, the half-width is 65 at the top, 27.5 at 0.75 and 15 at the bottom.
    const [upper, lower, middle] = [halfWidthAt(from), halfWidthAt(to), width / 2];
    return `M${middle - upper} ${from * height}H${middle + upper}L${middle + lower} ${to * height}H${middle - lower}Z`;
  });
  const activeDatum = active && data[active.index];

  // The tooltip is a direct child of this element, so it flips at the edges of the whole chart,
  // legend included.
  return (
    <div data-chart className={`relative flex items-start gap-4 ${container?.className ?? "h-96 w-full"}`} style={{ color: textColor }}>
      <ShareLegend
        className="max-w-[200px] min-w-0"
        data={data}
        colors={data.map(({ name }) => colors.get(name)!)}
        withShares
        pointerProps={pointerProps}
      />
      <div ref={ref} className="h-full min-w-0 flex-1">
        <svg width={width} height={height} {...chartProps} className="block not-focus-visible:outline-none overflow-visible">
          {stages.map((path, index) => (
            <path
              key={index}
              d={path}
              strokeWidth={borderOf(total ? (values[index]! / total) * height : 0)}
              className="stroke-surface"
              transform={style === "2d" ? `translate(${index % 2 ? 5 : -5} 0)` : transformLayer}
              style={seriesStyle(colors.get(data[index]!.name)!)}
              {...pointerProps(index)}
            />
          ))}
        </svg>
      </div>
      {activeDatum && (
        <ChartTip position={active.position}>
          <b className="block font-semibold">{activeDatum.name}</b>
          <div>{formatNumber(values[active.index]!)}</div>
          <div>{formatShare(values[active.index]!, total, 2)}</div>
        </ChartTip>
      )}
    </div>
  );
}
