/*
 * Draws a row for each skill, with its name on the left and a bar for its average rating, in an
 * SVG inside a box that scrolls once it is taller than 350 pixels. The tick labels are in a second
 * SVG below that box, so both SVGs must take their x positions from the same `namesWidth` and
 * `plotWidth`. Values, ticks and pointer handlers come from `useSkillChart`, called with `barsOf`,
 * and the measured width determines the rest of the layout.
 */
import { cutText } from "#kit/charts/data.ts";
import { useSize } from "#kit/charts/useSize.ts";
import { fitTicks, characterWidth } from "./ticks.ts";
import { TickLabel } from "./TickLabel.tsx";
import { barsOf } from "./ratings.ts";
import { SkillBar } from "./SkillBar.tsx";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

/**
 * In pixels. A row leaves 13 around a bar of 24, and `right` is the room for the half of the last
 * tick label that extends beyond the plot.
 */
const [rowHeight, right] = [37, 20];
const svgClassName = "block text-[11px] font-medium not-focus-visible:outline-none";

/** Shows ratings by skill as horizontal bars. The scale stays visible while a long list scrolls. */
export function SurveysEvaluationHorizontalChart(props: SkillChartProps) {
  // The ref belongs on the element inside the scrolling box, so that a scrollbar that takes up
  // space is not counted in the width.
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, ticks, chartProps, isAverage, color, skillPointerProps, tickPointerProps, isDimmed, tooltip } = useSkillChart(
    props,
    barsOf,
  );
  // The 0 keeps the result finite if there are no skills.
  const maxNameLength = Math.max(0, ...skills.map(({ skill }) => skill.length));
  // wide enough for the longest name, but at most a quarter of the chart, or nearly half of it on phones
  const namesWidth = Math.min(maxNameLength * characterWidth + 20, Math.max(150, width / 4), width * 0.45);
  // With a width of 400 and a longest name of 20 characters, the names get min(160, 150, 180) =
  // 150 and the plot 230. The lower limit of 0 matters for very small widths, where the difference
  // is negative.
  const plotWidth = Math.max(0, width - namesWidth - right);
  // One or two skills still get the height of three rows, 111 pixels.
  const height = Math.max(3, skills.length) * rowHeight;
  const maxLabelWidth = Math.max(...ticks.map(({ text, face }) => (face === undefined ? text.length * characterWidth : 14)));
  // Texts of three characters need 3 * 7 + 10 = 31 pixels per tick, so six ticks on a plot of 230,
  // 46 apart, are all shown.
  const visibleTicks = fitTicks(ticks, plotWidth, maxLabelWidth + 10);

  return (
    <div data-chart className="relative w-full">
      <div className="max-h-[350px] overflow-x-hidden overflow-y-auto">
        <div ref={ref}>
          <svg width={width} height={height} {...chartProps} className={svgClassName}>
            <g transform={`translate(${namesWidth} 0)`}>
              {visibleTicks.map(({ value }) => (
                <path key={value} d={`M${plotWidth * value} 0v${height}`} className={value ? "stroke-line-soft" : "stroke-edge"} />
              ))}
              {skills.map(({ skill, value }, index) => (
                <g key={skill} transform={`translate(0 ${(index + 0.5) * rowHeight})`}>
                  <text x={-12} dy="0.35em" textAnchor="end" className="fill-muted">
                    {cutText(skill, Math.floor((namesWidth - 16) / characterWidth))}
                  </text>
                  {value === undefined && (
                    <text x={8} dy="0.35em" className="fill-muted">
                      {notRated}
                    </text>
                  )}
                  <g transform="rotate(90)">
                    <SkillBar length={plotWidth * (value ?? 0)} breadth={24} {...{ color, isAverage }} isDimmed={isDimmed(index)} />
                  </g>
                  <rect
                    x={-namesWidth}
                    y={-rowHeight / 2}
                    width={width}
                    height={rowHeight}
                    fill="transparent"
                    {...skillPointerProps(index)}
                  />
                </g>
              ))}
            </g>
          </svg>
        </div>
      </div>
      <svg width={width} height={34} className={`${svgClassName} overflow-visible`}>
        {visibleTicks.map((tick) => (
          <g key={tick.value} transform={`translate(${namesWidth + plotWidth * tick.value} 16)`} {...tickPointerProps(tick)}>
            <TickLabel tick={tick} />
          </g>
        ))}
      </svg>
      {tooltip}
    </div>
  );
}
