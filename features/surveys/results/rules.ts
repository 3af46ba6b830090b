import { evaluateeVariable } from "#common/records/survey.ts";
import { isRating, type Scale } from "#common/scales.ts";
import { canRateAnswers, type Viewer } from "../permissions.ts";
import type { SurveyResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<SurveyResultEntry["answers"]>[number];

export function kindOfRespondent({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) {
  if (candidate) return "candidate";
  return user ? "user" : undefined;
}

/** Returns the evaluation run that the result belongs to. */
export const runOf = ({ evaluationResultRespondents }: SurveyResultEntry) => evaluationResultRespondents?.[0]?.evaluationResults;

/** Returns the scale of the ratings. Only some servers copy it to the result. */
export const scaleOf = (result: SurveyResultEntry) =>
  (result.scale ?? result.survey?.scale ?? runOf(result)?.scale) as Scale | null | undefined;

/** Inserts the name of the evaluated person into the question of an answer, as only some servers do. */
function withName(answer: AnswerEntry, result: SurveyResultEntry): AnswerEntry {
  const run = runOf(result);
  const person = run?.evaluatee ?? run?.evaluatee_candidate;
  if (!person) return answer;
  return { ...answer, question: answer.question.replaceAll(evaluateeVariable, () => `${person.firstName} ${person.lastName}`) };
}

/** Returns the answers, or undefined if they are not fully loaded: lists include only some properties. */
export const answersOf = (result: SurveyResultEntry) =>
  result.answers?.every(({ question }) => question !== undefined) ? result.answers.map((answer) => withName(answer, result)) : undefined;

/** Returns the answers that need a review, including those already rated. */
export const answersToRate = ({ answers }: Pick<SurveyResultEntry, "answers">) => (answers ?? []).filter(({ verify }) => verify);

export const ratingsOf = ({ answers }: SurveyResultEntry) => (answers ?? []).map(({ rating }) => rating).filter(isRating);

export const canRate = (result: SurveyResultEntry, viewer: Viewer) =>
  answersToRate(result).length > 0 && canRateAnswers(result, runOf(result), viewer);
