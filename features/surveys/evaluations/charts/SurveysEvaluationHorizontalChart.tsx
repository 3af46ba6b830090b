import { cutText } from "#kit/charts/data.ts";
import { useSize } from "#kit/charts/useSize.ts";
import { fitting, characterWidth } from "./levels.ts";
import { LevelMark } from "./LevelMark.tsx";
import { barsOf } from "./ratings.ts";
import { SkillBar } from "./SkillBar.tsx";
import { useSkillChart, type SkillChartProps } from "./useSkillChart.tsx";

const [row, right] = [37, 20];
const look = "block text-[11px] font-medium not-focus-visible:outline-none";

/** Shows ratings by skill as horizontal bars. The scale stays visible while a long list scrolls. */
export function SurveysEvaluationHorizontalChart(props: SkillChartProps) {
  const { ref, width } = useSize<HTMLDivElement>();
  const { skills, notRated, levels, picture, isAverage, color, atSkill, atLevel, isPale, tip } = useSkillChart(props, barsOf);
  const longest = Math.max(0, ...skills.map(({ skill }) => skill.length));
  const left = Math.min(longest * characterWidth + 20, Math.max(150, width / 4), width * 0.45);
  const plot = Math.max(0, width - left - right);
  const height = Math.max(3, skills.length) * row;
  const widest = Math.max(...levels.map(({ text, face }) => (face === undefined ? text.length * characterWidth : 14)));
  const marks = fitting(levels, plot, widest + 10);

  return (
    <div data-chart className="relative w-full">
      <div className="max-h-[350px] overflow-x-hidden overflow-y-auto">
        <div ref={ref}>
          <svg width={width} height={height} {...picture} className={look}>
            <g transform={`translate(${left} 0)`}>
              {marks.map(({ value }) => (
                <path key={value} d={`M${plot * value} 0v${height}`} className={value ? "stroke-line-soft" : "stroke-edge"} />
              ))}
              {skills.map(({ skill, value }, index) => (
                <g key={skill} transform={`translate(0 ${(index + 0.5) * row})`}>
                  <text x={-12} dy="0.35em" textAnchor="end" className="fill-muted">
                    {cutText(skill, Math.floor((left - 16) / characterWidth))}
                  </text>
                  {value === undefined && (
                    <text x={8} dy="0.35em" className="fill-muted">
                      {notRated}
                    </text>
                  )}
                  <g transform="rotate(90)">
                    <SkillBar length={plot * (value ?? 0)} breadth={24} {...{ color, isAverage }} isPale={isPale(index)} />
                  </g>
                  <rect x={-left} y={-row / 2} width={width} height={row} fill="transparent" {...atSkill(index)} />
                </g>
              ))}
            </g>
          </svg>
        </div>
      </div>
      <svg width={width} height={34} className={`${look} overflow-visible`}>
        {marks.map((level) => (
          <g key={level.value} transform={`translate(${left + plot * level.value} 16)`} {...atLevel(level)}>
            <LevelMark level={level} />
          </g>
        ))}
      </svg>
      {tip}
    </div>
  );
}
