import { nice, ticks as stepsOf } from "d3-array";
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
  /** Number of labelled steps on the value axis. */
  ticks?: number;
  xAxisOrientation?: "horizontal" | "angled";
  customLabel?: LabelRenderer;
  type?: ScaleType;
};

const [top, right, left] = [20, 20, 40];
const angle = 65;
/** Width of a rotated name in pixels. */
const angledNameWidth = 12;
const [horizontalLabel, angledLabel] = [
  "[text-anchor:middle]",
  "[text-anchor:end] [&_text]:[transform:translate(3px,-4px)_rotate(-65deg)]",
];

/** Bar chart by category. Fills its parent. */
export function BarChart({ data, options = {} }: { data: ChartDatum[]; options?: BarChartOptions }) {
  const { showLegend, translate, colors, ticks, xAxisOrientation, customLabel, type } = options;
  const { t } = useTranslation();
  const { ref, width, height } = useSize<HTMLDivElement>();
  const nameOf = ({ name }: ChartDatum) => (translate ? t(`${translate}.${name}`) : name);
  const { active, pointerProps, chartProps } = useActiveDatum(
    data.map((datum) => `${nameOf(datum)}: ${formatNumber(toNumber(datum.value))}`),
  );

  const isHorizontal = xAxisOrientation === "horizontal" || type === "iconic";
  const bottom = xAxisOrientation === "angled" ? 75 : 24;
  const [plotWidth, plotHeight] = [Math.max(0, width - left - right), Math.max(0, height - top - bottom)];
  const values = data.map(({ value }) => toNumber(value));
  const maxValue = Math.max(0, ...values);
  const [, end] = nice(0, ticks ? roundUp(maxValue) : maxValue || 1, 10);
  const heightOf = (value: number) => (value / end) * plotHeight;
  // Short axes have fewer integer steps.
  const steps = ticks && end >= ticks - 1 ? fixedTicks(end, ticks) : stepsOf(0, end, ticks ?? (plotHeight < 120 ? 4 : 8));
  const tickValues = values.every(Number.isInteger) ? steps.filter(Number.isInteger) : steps;

  const bands = bandsOf(data.length, plotWidth, 0.1);
  const barWidth = bandsOf(data.length, plotWidth / 3, 0.05, 0.05).width || 2;
  const palette = colorsByName(
    data.map(({ name }) => name),
    colors,
  );
  const maxNameLength = Math.floor((bottom + top + 60) / (12 * Math.sin((angle * Math.PI) / 180)));
  // With many bars, only some names fit.
  const nameInterval = isHorizontal || !bands.step ? 1 : Math.ceil(angledNameWidth / bands.step);
  const activeDatum = active && data[active.index];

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
              const size = heightOf(values[index]!);
              return (
                <g key={index}>
                  <rect
                    x={middle - barWidth / 2}
                    y={plotHeight - size}
                    width={barWidth}
                    height={size}
                    rx={Math.min(4, barWidth / 2)}
                    className="origin-bottom animate-[grow-up_500ms_ease-out] [transform-box:fill-box]"
                    style={seriesStyle(palette.get(datum.name)!, isDimmed(active?.index, index))}
                    {...pointerProps(index)}
                  />
                  <g
                    transform={`translate(${middle} ${plotHeight + 17})`}
                    className={`fill-muted ${isHorizontal ? horizontalLabel : angledLabel}`}
                  >
                    {index % nameInterval === 0 &&
                      (customLabel ? (
                        customLabel({ datum, index, context: "axis", type })
                      ) : isHorizontal ? (
                        // Long names wrap to two lines; longer words are truncated.
                        <foreignObject x={-bands.step / 2} y={-11} width={bands.step} height={28}>
                          <div title={nameOf(datum)} className="line-clamp-2 px-0.5 text-center leading-[13px] text-muted">
                            {nameOf(datum)
                              .split(" ")
                              .map((word, wordIndex) => (
                                <Fragment key={wordIndex}>
                                  {wordIndex > 0 && " "}
                                  <span className="inline-block max-w-full truncate align-bottom">{word}</span>
                                </Fragment>
                              ))}
                          </div>
                        </foreignObject>
                      ) : (
                        <text>
                          <title>{nameOf(datum)}</title>
                          {cutText(nameOf(datum), maxNameLength)}
                        </text>
                      ))}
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
