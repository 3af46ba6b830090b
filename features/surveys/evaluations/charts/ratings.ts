import type { Id } from "#common/api.ts";
import { averageOf, isRating } from "#common/scales.ts";

/** What the charts read of a respondent. */
export type Rater = {
  id: Id;
  user?: { name: string } | null;
  surveyResult?: { answers?: { rating?: number | null; skill?: { name: string } | null }[] | null } | null;
};

/** All respondents together, or the id of one. */
export type ChartBy = Id;
export const everybody: ChartBy = "all";

export type SkillValue = { skill: string; value: number };

/** The answers by skill, in the order in which skills are first met. Those of the same name are one. */
function bySkill(respondents: Rater[]) {
  const answers = respondents.flatMap(({ id, surveyResult }) => (surveyResult?.answers ?? []).map((answer) => ({ ...answer, by: id })));
  return [...Map.groupBy(answers, ({ skill }) => skill?.name ?? "")];
}

/**
 * Bars show the average of the ratings that were given, which a remark without a rating does not lower, or what one respondent
 * gave: the best, where several questions ask for a skill. All skills keep their places then.
 */
export const barsOf = (respondents: Rater[], chartBy: ChartBy): SkillValue[] =>
  bySkill(respondents).map(([skill, answers]) => {
    const isAll = chartBy === everybody;
    const ratings = answers.flatMap(({ by, rating }) => ((isAll || by === chartBy) && isRating(rating) ? rating : []));
    return { skill, value: isAll ? averageOf(ratings) : Math.max(0, ...ratings) };
  });

/** The radar shows how much of a skill all respondents see together: who has not rated it sees nothing, and several answers add up. */
export function radarOf(respondents: Rater[], chartBy: ChartBy): SkillValue[] {
  const taken = respondents.filter(({ id }) => chartBy === everybody || id === chartBy);
  return bySkill(taken).map(([skill, answers]) => {
    const ratings = answers.map(({ rating }) => rating ?? 0);
    return { skill, value: Math.min(1, averageOf(ratings, taken.length)) };
  });
}

/** Two axes make no area. */
export const hasRadar = (respondents: Rater[], chartBy: ChartBy) => radarOf(respondents, chartBy).length > 2;
