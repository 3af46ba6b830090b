/*
 * Draws a column for each skill over horizontal tick lines, fitted to the measured width of its
 * container. `useSkillChart` supplies the data, the pointer handlers and the tooltip, and the
 * layout is derived from them in order. The tick labels set the left margin, the remaining width
 * is divided into bands, and the band width decides whether the names are rotated.
 */
import { bandsOf } from "#kit/charts/bands.ts";
import { cutText } from "#kit/charts/data.ts";
import { useSize } from "#kit/charts/useSize.ts";
import { axisWidth, fitTicks, characterWidth } from "./ticks.ts";
import { TickLabel } from "./TickLabel.tsx";
import { barsOf } from "./ratings.ts";
import { SkillBar } from "./SkillBar.tsx";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

/**
 * Pixels. The left margin and the bottom margin are missing here because they depend on the
 * labels.
 */
const [top, right, height] = [14, 4, 246];
const minTickDistance = 16;
/** Share of the gap in the distance between two columns. */
const gapShare = 0.1;

/** Shows ratings by skill as columns. */
export function SurveysEvaluationColumnChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, ticks, chartProps, isAverage, color, skillPointerProps, tickPointerProps, isDimmed, tooltip } = useSkillChart(
    props,
    barsOf,
  );
  const left = axisWidth(ticks);
  // A container narrower than the margins would otherwise give a negative width, which SVG
  // rectangles do not allow.
  const plotWidth = Math.max(0, width - left - right);
  const names = skills.map(({ skill }) => skill);
  const { width: band, startOf } = bandsOf(names.length, plotWidth, gapShare);
  // A centered name may stick out of its band by 2 pixels on either side. If a character took 6
  // pixels, a band of 62 would give floor(66 / 6) = 11, and one name of 12 characters would then
  // rotate all of them.
  const maxNameLength = Math.floor((band + 4) / characterWidth);
  // names that would be cut too short are rotated
  const isSlanted = maxNameLength < 12 && names.some(({ length }) => length > maxNameLength);
  // Rotated names reach further down. The total height grows from 14 + 246 + 28 = 288 to 340
  // pixels, while the plot itself keeps its height.
  const bottom = isSlanted ? 80 : 28;

  // SVG counts downwards from the top, so a tick at 0.75 lies at 246 * (1 - 0.75) = 61.5, and a
  // rating of 0.5 gives a column of 123 pixels standing on the line at 246. The transparent
  // rectangle comes last in its group, which puts it above the bar and the name so that it
  // receives the pointer.
  return (
    <div ref={ref} data-chart className="relative w-full">
      <svg
        width={width}
        height={top + height + bottom}
        {...chartProps}
        className="block overflow-visible text-[11px] font-medium not-focus-visible:outline-none"
      >
        <g transform={`translate(${left} ${top})`}>
          {fitTicks(ticks, height, minTickDistance).map((tick) => (
            <g key={tick.value} transform={`translate(0 ${height * (1 - tick.value)})`}>
              <path d={`M0 0h${plotWidth}`} className={tick.value ? "stroke-line-soft" : "stroke-edge"} />
              <g transform="translate(-10 0)" {...tickPointerProps(tick)}>
                <TickLabel tick={tick} anchor="end" />
              </g>
            </g>
          ))}
          {skills.map(({ skill, value }, index) => (
            <g key={skill} transform={`translate(${startOf(index) + band / 2} ${height})`}>
              {value === undefined && (
                <text dy="0.35em" transform="translate(0 -8) rotate(-90)" className="fill-muted">
                  {notRated}
                </text>
              )}
              <SkillBar
                length={height * (value ?? 0)}
                breadth={isAverage ? band : Math.min(24, band)}
                {...{ color, isAverage }}
                isDimmed={isDimmed(index)}
              />
              <text
                className="fill-muted"
                textAnchor={isSlanted ? "end" : "middle"}
                transform={isSlanted ? "translate(5 14) rotate(-50)" : "translate(0 20)"}
              >
                {cutText(skill, isSlanted ? 14 : maxNameLength)}
              </text>
              {/* makes the full height of the column react to the pointer, however low the bar is */}
              <rect x={-band / 2} y={-height} width={band} height={height + bottom} fill="transparent" {...skillPointerProps(index)} />
            </g>
          ))}
        </g>
      </svg>
      {tooltip}
    </div>
  );
}
