import { isRating } from "#common/scales.ts";
import { canRateAnswers, type Viewer } from "../permissions.ts";
import type { SurveyResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<SurveyResultEntry["answers"]>[number];

export const kindOfRespondent = ({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) =>
  candidate ? "candidate" : user ? "user" : undefined;

/** The evaluation that the answers belong to. */
export const runOf = ({ evaluationResultRespondents }: SurveyResultEntry) => evaluationResultRespondents?.[0]?.evaluationResults;

/** All answers in their order, once they have come with what was answered: lists know only how many there are to rate. */
export const answersOf = ({ answers }: SurveyResultEntry) =>
  answers?.every(({ question }) => question !== undefined) ? answers.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)) : undefined;

/** What somebody has to rate, or has rated. */
export const answersToRate = ({ answers }: SurveyResultEntry) => (answers ?? []).filter(({ verify }) => verify);

export const ratingsOf = ({ answers }: SurveyResultEntry) => (answers ?? []).map(({ rating }) => rating).filter(isRating);

export const canRate = (result: SurveyResultEntry, viewer: Viewer) =>
  answersToRate(result).length > 0 && canRateAnswers(result, runOf(result), viewer);
