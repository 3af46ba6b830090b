import { useSize } from "#kit/charts/useSize.ts";
import { fitting, characterWidth, toLines } from "./levels.ts";
import { LevelMark } from "./LevelMark.tsx";
import { radarOf, type SkillValue } from "./ratings.ts";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

const [largest, gap, line] = [116, 12, 14];

/** Shows ratings by skill as a radar chart with an axis for each skill. */
export function SurveysEvaluationRadarChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, levels, picture, atSkill, atLevel, tip } = useSkillChart(props, radarOf);
  const words = skills.flatMap(({ skill }) => skill.split(" ").map(({ length }) => length * characterWidth));
  // the longest word determines the space for labels, within limits, so that the chart still fits on a phone
  const beside = gap + Math.min(Math.max(60, ...words), width / 4);
  const radius = Math.max(0, Math.min(largest, width / 2 - beside));
  const hasNotes = skills.some(({ value }) => value === undefined);
  const height = 2 * (radius + gap + (hasNotes ? 2 : 1) * line + 8);
  /** Returns a point on an axis. Axes are arranged counterclockwise, starting at the top. */
  function at(index: number, distance: number): [x: number, y: number] {
    const angle = (2 * Math.PI * index) / skills.length;
    return [-distance * Math.sin(angle), -distance * Math.cos(angle)];
  }
  /** Returns the path that connects the values on all axes, skipping those without a value. */
  const area = (distanceOf: (skill: SkillValue) => number | undefined) => {
    const distances = skills.map(distanceOf);
    return `M${distances.flatMap((distance, index) => (distance === undefined ? [] : at(index, distance).join(" "))).join("L")}Z`;
  };
  const marks = fitting(levels, radius, levels[0]?.face === undefined ? 13 : 22);

  return (
    <div ref={ref} data-chart className="relative w-full">
      <svg
        width={width}
        height={height}
        {...picture}
        className="block overflow-visible text-[11px] font-medium not-focus-visible:outline-none"
      >
        <g transform={`translate(${width / 2} ${height / 2})`}>
          <g className="fill-none stroke-art">
            {marks.map(({ value }) => value > 0 && <path key={value} d={area(() => radius * value)} />)}
            {skills.map(({ skill }, index) => (
              <path key={skill} d={`M0 0L${at(index, radius).join(" ")}`} />
            ))}
          </g>
          <path
            d={area(({ value }) => value && radius * value)}
            className="animate-[appear_200ms_ease-out] fill-chart-1/22 stroke-chart-1 stroke-2 [stroke-linejoin:round]"
          />
          {marks.map((level) => (
            <g key={level.value} transform={`translate(0 ${-radius * level.value})`} {...atLevel(level)}>
              <LevelMark level={level} isOnTop />
            </g>
          ))}
          {skills.map(({ skill, value }, index) => {
            const [pointX, pointY] = at(index, radius * (value ?? 0));
            return (
              <g key={skill} {...atSkill(index)}>
                <circle cx={pointX} cy={pointY} r={10} fill="transparent" />
                <AxisName
                  name={skill}
                  note={value === undefined ? notRated : undefined}
                  end={at(index, radius + gap)}
                  reach={width / 2}
                  next={skills.length > 4 ? -at(1, radius + gap)[0] : width / 2}
                />
              </g>
            );
          })}
        </g>
      </svg>
      {tip}
    </div>
  );
}

type AxisNameProps = {
  name: string;
  /** Shown below the name. */
  note: string | undefined;
  end: [x: number, y: number];
  /** Space from the centre to the edge of the chart, and to the labels next to the topmost one. */
  reach: number;
  next: number;
};

/** Draws the label of an axis beyond its end. */
function AxisName({ name, note, end: [x, y], reach, next }: AxisNameProps) {
  const side = Math.abs(x) < 4 ? "middle" : x < 0 ? "end" : "start";
  const room = side === "middle" ? 2 * next : reach - Math.abs(x);
  const lines = toLines(name, Math.floor(room / characterWidth));
  const more = (lines.length - (note ? 0 : 1)) * line;
  const first = Math.abs(y) < 4 ? 4 - more / 2 : y < 0 ? -more : 9;
  return (
    <text textAnchor={side} className="fill-text text-xs">
      {lines.map((text, place) => (
        <tspan key={place} x={x} y={y + first + place * line}>
          {text}
        </tspan>
      ))}
      {note && (
        <tspan x={x} y={y + first + more} className="fill-muted">
          {note}
        </tspan>
      )}
    </text>
  );
}
