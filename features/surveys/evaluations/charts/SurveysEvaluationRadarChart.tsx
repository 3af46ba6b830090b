import { cutText } from "#kit/charts/data.ts";
import { useSize } from "#kit/charts/useSize.ts";
import { fitting } from "./levels.ts";
import { LevelMark } from "./LevelMark.tsx";
import { radarOf } from "./ratings.ts";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

const [largest, gap, namesRoom, letter] = [116, 12, 72, 7.5];

/** An axis for each skill, all from one middle: the area shows where somebody is strong. */
export function SurveysEvaluationRadarChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, levels, picture, atSkill, atLevel, tip } = useSkillChart(props, radarOf);
  const radius = Math.max(0, Math.min(largest, width / 2 - namesRoom));
  const height = 2 * (radius + gap + 16);
  /** A point of an axis; they follow each other against the clock, the first one upwards. */
  function at(index: number, distance: number): [x: number, y: number] {
    const angle = (2 * Math.PI * index) / skills.length;
    return [-distance * Math.sin(angle), -distance * Math.cos(angle)];
  }
  const area = (distanceOf: (index: number) => number) => `M${skills.map((_, index) => at(index, distanceOf(index)).join(" ")).join("L")}Z`;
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
            d={area((index) => radius * skills[index]!.value)}
            className="animate-[appear_200ms_ease-out] fill-chart-1/22 stroke-chart-1 stroke-2 [stroke-linejoin:round]"
          />
          {marks.map((level) => (
            <g key={level.value} transform={`translate(0 ${-radius * level.value})`} {...atLevel(level)}>
              <LevelMark level={level} isOnTop />
            </g>
          ))}
          {skills.map(({ skill, value }, index) => {
            const [x, y] = at(index, radius + gap);
            const side = Math.abs(x) < 4 ? "middle" : x < 0 ? "end" : "start";
            const room = side === "middle" ? width : width / 2 - Math.abs(x);
            const [pointX, pointY] = at(index, radius * value);
            return (
              <g key={skill} {...atSkill(index)}>
                <circle cx={pointX} cy={pointY} r={10} fill="transparent" />
                <text x={x} y={y} dy={Math.abs(y) < 4 ? "0.35em" : y < 0 ? 0 : "0.7em"} textAnchor={side} className="fill-text text-xs">
                  {cutText(skill, Math.floor(room / letter))}
                </text>
              </g>
            );
          })}
        </g>
      </svg>
      {tip}
    </div>
  );
}
