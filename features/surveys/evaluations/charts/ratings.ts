import type { Id } from "#common/api.ts";
import { averageOf, isRating, type Scale } from "#common/scales.ts";

/** Properties of a respondent that the charts use. */
export type Rater = {
  id: Id;
  user?: { name: string } | null;
  surveyResult?: { answers?: { rating?: number | null; skill?: { name: string } | null; skillName?: string | null }[] | null } | null;
};

/** Id of the respondent whose ratings are shown, or `everybody`. */
export type ChartBy = Id;
export const everybody: ChartBy = "all";

/** Average rating of a skill; undefined if there are no ratings. */
export type SkillValue = { skill: string; value: number | undefined };

/** Groups answers by the name of the skill, in order of first occurrence. */
function bySkill(respondents: Rater[]) {
  const answers = respondents.flatMap(({ id, surveyResult }) => (surveyResult?.answers ?? []).map((answer) => ({ ...answer, by: id })));
  const nameOf = ({ skill, skillName }: (typeof answers)[number]) => skill?.name ?? skillName ?? "";
  // ignores answers that have neither a skill nor a rating
  const relevant = answers.filter((answer) => nameOf(answer) || isRating(answer.rating));
  return [...Map.groupBy(relevant, nameOf)];
}

/**
 * Returns the average rating of each skill, by all respondents or by one. Skills without ratings are included, so that the order is the
 * same for everybody.
 */
export const barsOf = (respondents: Rater[], chartBy: ChartBy, scale?: Scale | null): SkillValue[] =>
  bySkill(respondents).map(([skill, answers]) => {
    const ratings = answers.flatMap(({ by, rating }) => ((chartBy === everybody || by === chartBy) && isRating(rating) ? rating : []));
    return { skill, value: ratings.length > 0 ? averageOf(ratings, scale) : undefined };
  });

/** Like `barsOf`, but only with the skills that the selected respondent was asked about. */
export const radarOf = (respondents: Rater[], chartBy: ChartBy, scale?: Scale | null): SkillValue[] =>
  barsOf(
    respondents.filter(({ id }) => chartBy === everybody || id === chartBy),
    chartBy,
    scale,
  );

/** Checks whether at least three skills have ratings, since fewer points make no area. */
export const hasRadar = (respondents: Rater[], chartBy: ChartBy) =>
  radarOf(respondents, chartBy).filter(({ value }) => value !== undefined).length > 2;
