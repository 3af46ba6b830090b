/*
 * Draws a pie with a scrolling legend and a tooltip. The measured size gives the radius, from
 * which d3 computes angles and paths. Slices, colours, legend entries and pointer handlers are
 * matched by their index in the data, so no step may filter or reorder the array. Hovering a slice
 * or its legend entry sets the active index, which dims slices, highlights the entry and selects
 * the tooltip's datum.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { arc, pie, type DefaultArcObject } from "d3-shape";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import { localizeDecimals, formatNumber } from "#core/i18n/numbers.ts";
import { ChartTip } from "./ChartTip.tsx";
import { chartPalette, toNumber, type ChartDatum, type LabelRenderer } from "./data.ts";
import { borderOf, isDimmed, seriesStyle } from "./shapes.ts";
import { ShareLegend } from "./ShareLegend.tsx";
import { useActiveDatum } from "./useActiveDatum.ts";
import { useSize } from "./useSize.ts";

type PieChartOptions = { colors?: string[]; customLabel?: LabelRenderer; type?: ScaleType; translate?: string; percentage?: boolean };
type PieChartProps = { data: ChartDatum[]; options?: PieChartOptions; container?: { className?: string } };

/** Maximum radius in pixels of the spot in the centre that the borders cover together. */
const maxBorderSpot = 4;
/**
 * Upper limit in pixels; short slices get less.
 */
const maxCornerRadius = 4;
/** Minimum border width in pixels. Thinner borders are omitted, because they are not visible in print. */
const minBorder = 0.5;

/** Matches classes that set the height, such as "h-64" and "sm:h-64", but not "max-h-64". */
const heightClassName = /(^|[\s:])h-/;

export function PieChart({ data, options = {}, container }: PieChartProps) {
  const { colors = chartPalette, customLabel, type, translate, percentage } = options;
  const { t } = useTranslation();
  const { ref, width, height } = useSize<HTMLDivElement>();
  // Phones get a smaller pie and a legend without names, which leaves the values and, if
  // requested, the shares.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  // A translation prefix takes precedence over the scale type.
  const nameOf = ({ name }: ChartDatum) => {
    if (translate) return t(`${translate}.${name}`);
    // The names of a scale's positions are numbers, such as "2.5".
    return type ? localizeDecimals(name) : name;
  };
  const { active, pointerProps, chartProps } = useActiveDatum(
    data.map((datum) => `${nameOf(datum)}: ${formatNumber(toNumber(datum.value))}`),
  );

  // A box of 300 by 200 gives a radius of 98, or 78 on phones. Without the lower limit, a size of
  // 0 would give a negative radius.
  const radius = Math.max(0, Math.min(width, height) / (isPhone ? 2.5 : 2) - 2);
  // Colours repeat when there are more slices than colours.
  const colorOf = (index: number) => colors[index % colors.length]!;
  // Hovering renders the chart again but reuses the paths, as long as the caller passes the same
  // data array.
  const slices = useMemo(() => {
    /** Returns the length of a slice's outer edge. */
    const edgeOf = ({ startAngle, endAngle }: DefaultArcObject) => (endAngle - startAngle) * radius;
    // An outer edge of 8 pixels gets a corner radius of 2; from 16 pixels on, the limit of 4
    // applies.
    const shape = arc().cornerRadius((slice) => Math.min(maxCornerRadius, edgeOf(slice) / 4));
    // By default, d3 assigns the angles by descending value but returns them in the order of the
    // data, so the indexes still match.
    const angles = pie<ChartDatum>().value(({ value }) => toNumber(value))(data);
    // Shrinks with the number of entries: 30 allow about 0.84 pixels, while from 51 on the result
    // is below minBorder and the borders disappear.
    const maxBorder = (2 * Math.PI * maxBorderSpot) / data.length;
    return angles.map((angle) => {
      const slice = { ...angle, innerRadius: 0, outerRadius: radius };
      const border = Math.min(maxBorder, borderOf(edgeOf(slice)));
      return slice.value > 0 ? { path: shape(slice)!, border: border < minBorder ? 0 : border } : undefined;
    });
  }, [data, radius]);
  const activeDatum = active && data[active.index];
  // An inline height would override the class, so the default is only set if the class name has no
  // height.
  const hasOwnHeight = heightClassName.test(container?.className ?? "");
  // High enough for the legend.
  const defaultHeight = `${data.length > 24 ? data.length + 0.5 : 24}rem`;

  return (
    <div
      data-chart
      className={`relative flex items-center gap-4 ${container?.className ?? "w-full"}`}
      style={{ height: hasOwnHeight ? undefined : defaultHeight }}
    >
      <ShareLegend
        className="w-1/3"
        data={data}
        colors={data.map((_, index) => colorOf(index))}
        withShares={percentage}
        nameOf={(datum) => (isPhone ? undefined : nameOf(datum))}
        active={active?.index}
        pointerProps={pointerProps}
      />
      {/* In print, the pie is at the top, because a long legend can continue on further pages. */}
      <div ref={ref} className="h-full min-w-[60%] flex-1 print:self-start">
        <svg width={width} height={height} {...chartProps} className="block not-focus-visible:outline-none">
          <g transform={`translate(${width / 2} ${height / 2})`}>
            {slices.map(
              (slice, index) =>
                slice && (
                  <path
                    key={index}
                    d={slice.path}
                    strokeWidth={slice.border}
                    strokeLinejoin="round"
                    className="stroke-surface"
                    style={seriesStyle(colorOf(index), isDimmed(active?.index, index))}
                    {...pointerProps(index)}
                  />
                ),
            )}
          </g>
        </svg>
      </div>
      {activeDatum && (
        <ChartTip position={active.position}>
          {customLabel ? customLabel({ datum: activeDatum, index: active.index, context: "tooltip", type }) : `${nameOf(activeDatum)}:`}{" "}
          {formatNumber(toNumber(activeDatum.value))}
        </ChartTip>
      )}
    </div>
  );
}
