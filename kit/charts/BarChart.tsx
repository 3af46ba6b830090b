import { nice, ticks } from "d3-array";
import { Fragment } from "react";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { bandsOf } from "./bands.ts";
import { ChartLegend } from "./ChartLegend.tsx";
import { ChartTip } from "./ChartTip.tsx";
import { colorsByName, cutText, fixedTicks, roundUp, toNumber, type ChartDatum, type LabelRenderer } from "./data.ts";
import { isDimmed, seriesStyle } from "./shapes.ts";
import { useActiveDatum } from "./useActiveDatum.ts";
import { useSize } from "./useSize.ts";

type BarChartOptions = {
  showLegend?: boolean;
  /** Translation key prefix of the names. */
  translate?: string;
  colors?: string[];
  /** Number of labels on the value axis, including 0. */
  ticks?: number;
  xAxisOrientation?: "horizontal" | "angled";
  customLabel?: LabelRenderer;
  /** Type of a survey's scale, if the categories are its positions. */
  type?: ScaleType;
};

/** Space around the bars in pixels. */
const [top, right, left] = [20, 20, 40];
/** Width of a rotated name in pixels. */
const angledNameWidth = 12;
const horizontalClassName = "[text-anchor:middle]";
const angledClassName = "[text-anchor:end] [&_text]:[transform:translate(3px,-4px)_rotate(-65deg)]";

/** Returns the end of the value axis and its labelled values. */
function valueAxisOf(values: number[], tickCount: number | undefined, height: number) {
  const maxValue = Math.max(0, ...values);
  // Without values, the axis ends at 1.
  const [, end] = nice(0, tickCount ? roundUp(maxValue) : maxValue || 1, 10);
  // On a shorter axis, the rounded labels would repeat: four different integers need an axis up to 3.
  const hasFixedTicks = tickCount && end >= tickCount - 1;
  const tickValues = hasFixedTicks ? fixedTicks(end, tickCount) : ticks(0, end, tickCount ?? (height < 120 ? 4 : 8));
  return { end, tickValues: values.every(Number.isInteger) ? tickValues.filter(Number.isInteger) : tickValues };
}

/** Bar chart by category. Fills its parent. */
export function BarChart({ data, options = {} }: { data: ChartDatum[]; options?: BarChartOptions }) {
  const { showLegend, translate, colors, xAxisOrientation, customLabel, type } = options;
  const { t } = useTranslation();
  const { ref, width, height } = useSize<HTMLDivElement>();
  const nameOf = ({ name }: ChartDatum) => (translate ? t(`${translate}.${name}`) : name);
  const { active, pointerProps, chartProps } = useActiveDatum(
    data.map((datum) => `${nameOf(datum)}: ${formatNumber(toNumber(datum.value))}`),
  );

  const isHorizontal = xAxisOrientation === "horizontal" || type === "iconic";
  /** Space below the bars in pixels, and the number of letters of a rotated name that fit into it. */
  const [bottom, maxNameLength] = xAxisOrientation === "angled" ? [75, 14] : [24, 9];
  const [plotWidth, plotHeight] = [Math.max(0, width - left - right), Math.max(0, height - top - bottom)];
  const values = data.map(({ value }) => toNumber(value));
  const { end, tickValues } = valueAxisOf(values, options.ticks, plotHeight);
  const heightOf = (value: number) => (value / end) * plotHeight;

  const bands = bandsOf(data.length, plotWidth, 0.1);
  // Bars take a third of the width, but never less than a visible line.
  const barWidth = bandsOf(data.length, plotWidth / 3, 0.05, 0.05).width || 2;
  const palette = colorsByName(
    data.map(({ name }) => name),
    colors,
  );
  // With many bars, only some names fit.
  const nameInterval = isHorizontal || !bands.step ? 1 : Math.ceil(angledNameWidth / bands.step);
  const activeDatum = active && data[active.index];

  function renderName(datum: ChartDatum, index: number) {
    if (customLabel) return customLabel({ datum, index, context: "axis", type });
    const name = nameOf(datum);
    if (isHorizontal) return <HorizontalName name={name} width={bands.step} />;
    return (
      <text>
        <title>{name}</title>
        {cutText(name, maxNameLength)}
      </text>
    );
  }

  return (
    <div className="flex size-full min-h-0 flex-col">
      {showLegend && (
        <ChartLegend labels={[...palette.keys()]} color={[...palette.values()]} active={activeDatum?.name} className="pl-10" />
      )}
      <div ref={ref} data-chart className="relative min-h-0 flex-1">
        <svg
          width={width}
          height={height}
          {...chartProps}
          className="block not-focus-visible:outline-none overflow-visible text-[11px] font-medium"
        >
          <g transform={`translate(${left} ${top})`}>
            {tickValues.map((tick) => (
              <g key={tick} transform={`translate(0 ${plotHeight - heightOf(tick)})`}>
                <path d={`M0 0h${plotWidth}`} className={tick === 0 ? "stroke-edge" : "stroke-line-soft"} />
                <text x={-10} dy="0.35em" textAnchor="end" className="fill-muted">
                  {formatNumber(tick)}
                </text>
              </g>
            ))}
            {data.map((datum, index) => {
              const middle = bands.startOf(index) + bands.width / 2;
              const barHeight = heightOf(values[index]!);
              return (
                <g key={index}>
                  <rect
                    x={middle - barWidth / 2}
                    y={plotHeight - barHeight}
                    width={barWidth}
                    height={barHeight}
                    rx={Math.min(4, barWidth / 2)}
                    className="origin-bottom animate-[grow-up_500ms_ease-out] [transform-box:fill-box]"
                    style={seriesStyle(palette.get(datum.name)!, isDimmed(active?.index, index))}
                    {...pointerProps(index)}
                  />
                  <g
                    transform={`translate(${middle} ${plotHeight + 17})`}
                    className={`fill-muted ${isHorizontal ? horizontalClassName : angledClassName}`}
                  >
                    {index % nameInterval === 0 && renderName(datum, index)}
                  </g>
                </g>
              );
            })}
          </g>
        </svg>
        {activeDatum && (
          <ChartTip position={active.position}>
            {customLabel ? customLabel({ datum: activeDatum, index: active.index, context: "tooltip", type }) : `${nameOf(activeDatum)}:`}{" "}
            {formatNumber(values[active.index]!)}
          </ChartTip>
        )}
      </div>
    </div>
  );
}

/** Name in up to two lines. Words that are too long for a line are truncated. */
const HorizontalName = ({ name, width }: { name: string; width: number }) => (
  <foreignObject x={-width / 2} y={-11} width={width} height={28}>
    <div title={name} className="line-clamp-2 px-0.5 text-center leading-[13px] text-muted">
      {name.split(" ").map((word, index) => (
        <Fragment key={index}>
          {index > 0 && " "}
          <span className="inline-block max-w-full truncate align-bottom">{word}</span>
        </Fragment>
      ))}
    </div>
  </foreignObject>
);
