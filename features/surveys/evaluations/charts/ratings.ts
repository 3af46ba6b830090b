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

/** What a skill is rated with; nothing where nobody has. */
export type SkillValue = { skill: string; value: number | undefined };

/** The answers by skill, in the order in which skills are first met. Those of the same name are one. */
function bySkill(respondents: Rater[]) {
  const answers = respondents.flatMap(({ id, surveyResult }) => (surveyResult?.answers ?? []).map((answer) => ({ ...answer, by: id })));
  // a remark about no skill rates nothing
  const telling = answers.filter(({ skill, rating }) => skill || isRating(rating));
  return [...Map.groupBy(telling, ({ skill }) => skill?.name ?? "")];
}

/** The mean of the ratings that were given, by all or by one respondent. All skills keep their places either way. */
export const barsOf = (respondents: Rater[], chartBy: ChartBy): SkillValue[] =>
  bySkill(respondents).map(([skill, answers]) => {
    const ratings = answers.flatMap(({ by, rating }) => ((chartBy === everybody || by === chartBy) && isRating(rating) ? rating : []));
    return { skill, value: ratings.length > 0 ? averageOf(ratings) : undefined };
  });

/** The same, with axes for those skills alone that were asked of the chosen respondent. */
export const radarOf = (respondents: Rater[], chartBy: ChartBy): SkillValue[] =>
  barsOf(
    respondents.filter(({ id }) => chartBy === everybody || id === chartBy),
    chartBy,
  );

/** Two points make no area. */
export const hasRadar = (respondents: Rater[], chartBy: ChartBy) =>
  radarOf(respondents, chartBy).filter(({ value }) => value !== undefined).length > 2;
