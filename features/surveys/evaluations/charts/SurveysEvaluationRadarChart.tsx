import { useSize } from "#kit/charts/useSize.ts";
import { fitTicks, characterWidth, toLines } from "./ticks.ts";
import { TickLabel } from "./TickLabel.tsx";
import { radarOf, type SkillValue } from "./ratings.ts";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

const [maxRadius, gap, lineHeight] = [116, 12, 14];

/** Shows ratings by skill as a radar chart with an axis for each skill. */
export function SurveysEvaluationRadarChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, ticks, chartProps, skillPointerProps, tickPointerProps, tooltip } = useSkillChart(props, radarOf);
  const wordWidths = skills.flatMap(({ skill }) => skill.split(" ").map(({ length }) => length * characterWidth));
  // the longest word determines the space for labels, within limits, so that the chart still fits on a phone
  const labelSpace = gap + Math.min(Math.max(60, ...wordWidths), width / 4);
  const radius = Math.max(0, Math.min(maxRadius, width / 2 - labelSpace));
  const hasNotes = skills.some(({ value }) => value === undefined);
  const height = 2 * (radius + gap + (hasNotes ? 2 : 1) * lineHeight + 8);
  /** Returns a point on an axis. Axes are arranged counterclockwise, starting at the top. */
  function pointAt(index: number, distance: number): [x: number, y: number] {
    const angle = (2 * Math.PI * index) / skills.length;
    return [-distance * Math.sin(angle), -distance * Math.cos(angle)];
  }
  /** Returns the path that connects the values on all axes, skipping those without a value. */
  const areaPath = (distanceOf: (skill: SkillValue) => number | undefined) => {
    const distances = skills.map(distanceOf);
    return `M${distances.flatMap((distance, index) => (distance === undefined ? [] : pointAt(index, distance).join(" "))).join("L")}Z`;
  };
  const tickHeight = ticks[0]?.face === undefined ? 13 : 22;
  const visibleTicks = fitTicks(ticks, radius, tickHeight);

  return (
    <div ref={ref} data-chart className="relative w-full">
      <svg
        width={width}
        height={height}
        {...chartProps}
        className="block overflow-visible text-[11px] font-medium not-focus-visible:outline-none"
      >
        <g transform={`translate(${width / 2} ${height / 2})`}>
          <g className="fill-none stroke-art">
            {visibleTicks.map(({ value }) => value > 0 && <path key={value} d={areaPath(() => radius * value)} />)}
            {skills.map(({ skill }, index) => (
              <path key={skill} d={`M0 0L${pointAt(index, radius).join(" ")}`} />
            ))}
          </g>
          <path
            d={areaPath(({ value }) => (value === undefined ? undefined : radius * value))}
            className="animate-[appear_200ms_ease-out] fill-chart-1/22 stroke-chart-1 stroke-2 [stroke-linejoin:round]"
          />
          {visibleTicks.map((tick) => (
            <g key={tick.value} transform={`translate(0 ${-radius * tick.value})`} {...tickPointerProps(tick)}>
              <TickLabel tick={tick} isOnTop />
            </g>
          ))}
          {skills.map(({ skill, value }, index) => {
            const [pointX, pointY] = pointAt(index, radius * (value ?? 0));
            return (
              <g key={skill} {...skillPointerProps(index)}>
                <circle cx={pointX} cy={pointY} r={10} fill="transparent" />
                <AxisName
                  name={skill}
                  note={value === undefined ? notRated : undefined}
                  end={pointAt(index, radius + gap)}
                  edgeDistance={width / 2}
                  // with up to four axes, no other label is next to the topmost one
                  neighborDistance={skills.length > 4 ? -pointAt(1, radius + gap)[0] : width / 2}
                />
              </g>
            );
          })}
        </g>
      </svg>
      {tooltip}
    </div>
  );
}

type AxisNameProps = {
  name: string;
  /** Shown below the name. */
  note: string | undefined;
  end: [x: number, y: number];
  /** Distance from the center to the left and right edge of the chart. */
  edgeDistance: number;
  /** Distance from the topmost label to those on its left and right. */
  neighborDistance: number;
};

/** Draws the label of an axis beyond its end. */
function AxisName({ name, note, end: [x, y], edgeDistance, neighborDistance }: AxisNameProps) {
  const isCentered = Math.abs(x) < 4;
  const sideAnchor = x < 0 ? "end" : "start";
  const width = isCentered ? 2 * neighborDistance : edgeDistance - Math.abs(x);
  const lines = toLines(name, Math.floor(width / characterWidth));
  /** Height of the lines after the first one, including the note. */
  const extraHeight = (lines.length - (note ? 0 : 1)) * lineHeight;
  /** Places the text above its point in the upper half of the chart, and below it in the lower half. */
  function firstLineOffset() {
    if (Math.abs(y) < 4) return 4 - extraHeight / 2;
    return y < 0 ? -extraHeight : 9;
  }
  const firstLineY = y + firstLineOffset();
  return (
    <text textAnchor={isCentered ? "middle" : sideAnchor} className="fill-text text-xs">
      {lines.map((text, index) => (
        <tspan key={index} x={x} y={firstLineY + index * lineHeight}>
          {text}
        </tspan>
      ))}
      {note && (
        <tspan x={x} y={firstLineY + extraHeight} className="fill-muted">
          {note}
        </tspan>
      )}
    </text>
  );
}
