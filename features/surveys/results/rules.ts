import { isRating } from "#common/scales.ts";
import { canRateAnswers, type Viewer } from "../permissions.ts";
import type { SurveyResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<SurveyResultEntry["answers"]>[number];

export function kindOfRespondent({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) {
  if (candidate) return "candidate";
  return user ? "user" : undefined;
}

/** Returns the evaluation run that the result belongs to. */
export const runOf = ({ evaluationResultRespondents }: SurveyResultEntry) => evaluationResultRespondents?.[0]?.evaluationResults;

/** Returns the answers, or undefined if they are not fully loaded: lists include only some properties. */
export const answersOf = ({ answers }: SurveyResultEntry) =>
  answers?.every(({ question }) => question !== undefined) ? answers : undefined;

/** Returns the answers that need a review, including those already rated. */
export const answersToRate = ({ answers }: SurveyResultEntry) => (answers ?? []).filter(({ verify }) => verify);

export const ratingsOf = ({ answers }: SurveyResultEntry) => (answers ?? []).map(({ rating }) => rating).filter(isRating);

export const canRate = (result: SurveyResultEntry, viewer: Viewer) =>
  answersToRate(result).length > 0 && canRateAnswers(result, runOf(result), viewer);
