import { isRating, type Scale } from "#common/scales.ts";
import { fillInEvaluatee } from "../evaluatee.ts";
import { canRateAnswers, type Viewer } from "../permissions.ts";
import type { SurveyResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<SurveyResultEntry["answers"]>[number];

export function kindOfRespondent({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) {
  if (candidate) return "candidate";
  return user ? "user" : undefined;
}

/** Returns the evaluation run that the result belongs to. */
export const runOf = ({ evaluationResultRespondents }: Pick<SurveyResultEntry, "evaluationResultRespondents">) =>
  evaluationResultRespondents?.[0]?.evaluationResults;

/** Returns the scale of the ratings. Only some servers copy it to the result. */
export const scaleOf = (result: SurveyResultEntry) =>
  (result.scale ?? result.survey?.scale ?? runOf(result)?.scale) as Scale | null | undefined;

/** Returns the answers, or undefined if they are not fully loaded: lists include only some properties. */
export function answersOf({ answers, ...result }: SurveyResultEntry) {
  if (!answers?.every(({ question }) => question !== undefined)) return undefined;
  // only some servers insert the name of the evaluated person
  return answers.map((answer) => ({ ...answer, question: fillInEvaluatee(answer.question, runOf(result) ?? {}) }));
}

/** Returns the answers that need a review, including those already rated. */
export const answersToRate = ({ answers }: Pick<SurveyResultEntry, "answers">) => (answers ?? []).filter(({ verify }) => verify);

export const ratingsOf = ({ answers }: SurveyResultEntry) => (answers ?? []).map(({ rating }) => rating).filter(isRating);

export const canRate = (result: SurveyResultEntry, viewer: Viewer) =>
  answersToRate(result).length > 0 && canRateAnswers(result, runOf(result), viewer);
