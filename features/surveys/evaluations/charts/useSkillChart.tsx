/*
 * Prepares what the skill charts draw from the respondents and handles their tooltip. All tooltip
 * texts are in one list, with the skills first and the ticks that have a hint after them, so a
 * single active index tells which of the two is meant. The order of the skills returned by
 * `valuesOf` therefore also determines the pointer indices.
 */
import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { ChartTip } from "#kit/charts/ChartTip.tsx";
import { chartPalette } from "#kit/charts/data.ts";
import { useActiveDatum } from "#kit/charts/useActiveDatum.ts";
import { formatRating, scaleChartTicks, type AxisTick } from "./ticks.ts";
import { everybody, type barsOf, type ChartBy, type Rater } from "./ratings.ts";

export type SkillChartProps = {
  chartBy: ChartBy;
  respondents: Rater[];
  scale?: Scale | null;
};

/** Returns what all skill charts share: values, axis ticks, colors and the tooltip. */
export function useSkillChart({ chartBy, respondents, scale }: SkillChartProps, valuesOf: typeof barsOf) {
  const { t } = useTranslation("surveys");
  const skills = valuesOf(respondents, chartBy, scale);
  const ticks = scaleChartTicks(scale, (word) => t(`surveys:constants.scale.choice.${word}`));
  const notRated = t("surveys:components.evaluationResultOverallBox.notRated");
  const explainedTicks = ticks.filter(({ hint }) => hint);
  // texts of the tooltip: first for the skills, then for the ticks that need an explanation
  const labels = [
    ...skills.map(({ skill, value }) => [skill, value === undefined ? notRated : formatRating(scale, value)].filter(Boolean).join(": ")),
    ...explainedTicks.map(({ text, hint }) => `${text}: ${hint}`),
  ];
  const { active, pointerProps, chartProps } = useActiveDatum(labels);
  // An active tick has an index beyond the skills and must not dim any bar.
  const isSkillActive = !!active && active.index < skills.length;
  // This is -1 for everybody, which the color below turns into the first one of the palette.
  const respondentIndex = respondents.findIndex(({ id }) => id === chartBy);
  return {
    skills,
    notRated,
    ticks,
    chartProps,
    isAverage: chartBy === everybody,
    color: chartPalette[Math.max(0, respondentIndex) % chartPalette.length]!,
    skillPointerProps: pointerProps,
    // With four skills, the first explained tick has index 4. `indexOf` compares by identity, so
    // charts must pass the objects from `ticks`: a copy would give -1 and thus the last skill.
    tickPointerProps: (tick: AxisTick) => (tick.hint ? pointerProps(skills.length + explainedTicks.indexOf(tick)) : undefined),
    isDimmed: (index: number) => isSkillActive && active.index !== index,
    tooltip: active && labels[active.index] && <ChartTip position={active.position}>{labels[active.index]}</ChartTip>,
  };
}
