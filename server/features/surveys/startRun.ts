import type { Id } from "#common/api.ts";
import { surveyScale } from "#common/records/survey.ts";
import {
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
  type SurveyEvaluateeField,
  type SurveyEvaluation,
} from "#common/records/surveyEvaluation.ts";
import { shuffled } from "#common/shuffled.ts";
import type { Store } from "../../engine/data/store.ts";
import { createLink } from "../tokens/public.ts";

export type Evaluatee = { id: Id; type: SurveyEvaluateeField };
/** A respondent and their form. */
export type RunRespondent = { surveyId: Id; userId: Id };
export type StartedRun = { id: Id; respondents: (RunRespondent & { link: string })[] };

type StartContext = {
  store: Store;
  at: Date;
  /** The user who starts the evaluation. */
  by: Id;
  /** URL of the client, for links. */
  clientUrl: string;
};

/** Starts an evaluation of one person: copies its settings and creates a link for each respondent. */
export function startRun(
  { store, at, by, clientUrl }: StartContext,
  evaluation: SurveyEvaluation,
  evaluatee: Evaluatee,
  runRespondents: readonly RunRespondent[],
): StartedRun {
  const { id: evaluationId, name, description, isAnonymous, responsibleId } = evaluation;
  const times = { assignedAt: at.toISOString(), createdAt: at.toISOString(), updatedAt: at.toISOString() };
  const values = { evaluationId, name, description, isAnonymous, responsibleId, [`${evaluatee.type}Id`]: evaluatee.id };
  const id = store.insert(surveyEvaluationResult, { ...values, ...times });
  const [scale] = store.find(surveyScale, "evaluationId = ?", evaluationId);
  if (scale) store.insert(surveyScale, { evaluationResultId: id, type: scale.type, payload: scale.payload });
  // an anonymous evaluation stores its respondents without names, and in random order
  const respondents = (isAnonymous ? shuffled(runRespondents) : runRespondents).map(({ surveyId, userId }, ordering) => {
    const respondent = { evaluationResultsId: id, surveyId, ordering, userId: isAnonymous ? null : userId };
    const respondentId = store.insert(surveyEvaluationResultRespondent, respondent);
    const runIds = { evaluation_result_id: id, evaluation_result_respondent_id: respondentId };
    // nobody except the recipient can read `holderId`
    const recipient = isAnonymous
      ? { holderId: userId, payload: runIds }
      : { userId, payload: { ...runIds, entity_id: userId, assigned_by_user_id: by } };
    const { link } = createLink(store, { type: "surveyAccess", surveyId, isAnonymous, by, clientUrl }, { ...recipient, respondentId });
    return { surveyId, userId, link };
  });
  return { id, respondents };
}
