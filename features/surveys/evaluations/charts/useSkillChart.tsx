import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { ChartTip } from "#kit/charts/ChartTip.tsx";
import { chartPalette } from "#kit/charts/data.ts";
import { usePointing } from "#kit/charts/usePointing.ts";
import { readingOf, scaleChartTicks, type Level } from "./levels.ts";
import { everybody, type ChartBy, type Rater, type SkillValue } from "./ratings.ts";

export type SkillChartProps = {
  chartBy: ChartBy;
  respondents: Rater[];
  scale?: Scale | null;
};

/** Returns what all skill charts share: values, axis ticks, colours and the tooltip. */
export function useSkillChart({ chartBy, respondents, scale }: SkillChartProps, valuesOf: (...of: [Rater[], ChartBy]) => SkillValue[]) {
  const { t } = useTranslation("surveys");
  const skills = valuesOf(respondents, chartBy);
  const levels = scaleChartTicks(scale, (word) => t(`surveys:constants.scale.choice.${word}`));
  const notRated = t("surveys:components.evaluationResultOverallBox.notRated");
  const hints = levels.filter(({ hint }) => hint);
  const told = [
    ...skills.map(({ skill, value }) => [skill, value === undefined ? notRated : readingOf(scale, value)].filter(Boolean).join(": ")),
    ...hints.map(({ text, hint }) => `${text}: ${hint}`),
  ];
  const { active, pointAt, picture } = usePointing(told);
  const one = respondents.findIndex(({ id }) => id === chartBy);
  return {
    skills,
    notRated,
    levels,
    picture,
    isAverage: chartBy === everybody,
    color: chartPalette[Math.max(0, one) % chartPalette.length]!,
    atSkill: pointAt,
    atLevel: (level: Level) => (level.hint ? pointAt(skills.length + hints.indexOf(level)) : undefined),
    isPale: (index: number) => !!active && active.index < skills.length && active.index !== index,
    tip: active && told[active.index] && <ChartTip at={active.at}>{told[active.index]}</ChartTip>,
  };
}
