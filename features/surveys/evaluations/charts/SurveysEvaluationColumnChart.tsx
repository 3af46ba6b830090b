import { bandsOf } from "#kit/charts/bands.ts";
import { cutText } from "#kit/charts/data.ts";
import { useSize } from "#kit/charts/useSize.ts";
import { axisWidth, fitting, characterWidth } from "./levels.ts";
import { LevelMark } from "./LevelMark.tsx";
import { barsOf } from "./ratings.ts";
import { SkillBar } from "./SkillBar.tsx";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

const [top, right, height] = [14, 4, 246];

/** Shows ratings by skill as columns. */
export function SurveysEvaluationColumnChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, levels, picture, isAverage, color, atSkill, atLevel, isPale, tip } = useSkillChart(props, barsOf);
  const left = axisWidth(levels);
  const plot = Math.max(0, width - left - right);
  const names = skills.map(({ skill }) => skill);
  const { width: band, startOf } = bandsOf(names.length, plot, 0.1);
  const room = Math.floor((band + 4) / characterWidth);
  // names that would be cut too short are rotated
  const isSlanted = room < 12 && names.some(({ length }) => length > room);
  const bottom = isSlanted ? 80 : 28;

  return (
    <div ref={ref} data-chart className="relative w-full">
      <svg
        width={width}
        height={top + height + bottom}
        {...picture}
        className="block overflow-visible text-[11px] font-medium not-focus-visible:outline-none"
      >
        <g transform={`translate(${left} ${top})`}>
          {fitting(levels, height, 16).map((level) => (
            <g key={level.value} transform={`translate(0 ${height * (1 - level.value)})`}>
              <path d={`M0 0h${plot}`} className={level.value ? "stroke-line-soft" : "stroke-edge"} />
              <g transform="translate(-10 0)" {...atLevel(level)}>
                <LevelMark level={level} anchor="end" />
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
                isPale={isPale(index)}
              />
              <text
                className="fill-muted"
                textAnchor={isSlanted ? "end" : "middle"}
                transform={isSlanted ? "translate(5 14) rotate(-50)" : "translate(0 20)"}
              >
                {cutText(skill, isSlanted ? 14 : room)}
              </text>
              {/* makes the full height of the column react to the pointer, however low the bar is */}
              <rect x={-band / 2} y={-height} width={band} height={height + bottom} fill="transparent" {...atSkill(index)} />
            </g>
          ))}
        </g>
      </svg>
      {tip}
    </div>
  );
}
