import type { Id } from "#common/api.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import type { SurveyEvaluationRespondentStatus, SurveyEvaluationResultStatus } from "#common/records/surveyEvaluation.ts";
import { currentStatuses } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";
import { isOpenSql } from "../tokens/public.ts";

/** Returns the status of an evaluation from those of its respondents. */
export function runStatusOf(respondents: readonly SurveyEvaluationRespondentStatus[]): SurveyEvaluationResultStatus {
  if (respondents.includes("assigned")) return respondents.every((status) => status === "assigned") ? "assigned" : "started";
  return respondents.includes("inReview") ? "inReview" : "completed";
}

/**
 * Condition for respondents who can still answer: they are current employees, and have an open link. In an anonymous evaluation, the link
 * names them in `holderId`.
 */
const isAwaited = `EXISTS (SELECT 1 FROM token JOIN user ON user.id IN (token.userId, token.holderId)
  WHERE token.respondentId = respondent.id AND ${isOpenSql} AND user.status IN (${currentStatuses.map((status) => `'${status}'`).join()}))`;

/** Returns the evaluations that lack answers to a form. */
export const findRunsWithout = (store: Store, form: Id): Id[] =>
  store
    .all<{ id: Id }>(
      "SELECT DISTINCT evaluationResultsId AS id FROM surveyEvaluationResultRespondent WHERE surveyId = ? AND status = 'assigned'",
      form,
    )
    .map(({ id }) => id);

/** Returns evaluations with a respondent who can no longer answer. They may still wait for others. */
export const findStuckRuns = (store: Store): Id[] =>
  store
    .all<{ id: Id }>(
      `SELECT DISTINCT run.id FROM surveyEvaluationResult AS run
        JOIN surveyEvaluationResultRespondent AS respondent ON respondent.evaluationResultsId = run.id
        WHERE run.status IN ('assigned', 'started') AND respondent.status = 'assigned' AND NOT ${isAwaited}`,
    )
    .map(({ id }) => id);

/** Updates the statuses of an evaluation after answers or ratings. */
export function updateRunStatus(store: Store, id: Id): void {
  const run = store.get(surveyEvaluationResult, id)!;
  type Respondent = { id: Id; status: SurveyEvaluationRespondentStatus; reviewStatus: string | null; isAwaited: number };
  const respondents = store.all<Respondent>(
    `SELECT respondent.id, respondent.status, result.reviewStatus, ${isAwaited} AS isAwaited FROM surveyEvaluationResultRespondent AS respondent
      LEFT JOIN surveyResult AS result ON result.id = respondent.surveyResultId WHERE evaluationResultsId = ?`,
    id,
  );
  const statuses = respondents.flatMap((respondent) => {
    const { reviewStatus } = respondent;
    const hasNotAnswered = respondent.status === "assigned" && !reviewStatus;
    // the evaluation continues without respondents who can no longer answer
    if (hasNotAnswered) return respondent.isAwaited ? "assigned" : [];
    // a respondent whose result was deleted has no `reviewStatus` and counts as completed
    const status = reviewStatus === "inReview" ? "inReview" : "completed";
    if (status !== respondent.status) store.update(surveyEvaluationResultRespondent, respondent.id, { status });
    return status;
  });
  const status = runStatusOf(statuses);
  if (status !== run.status) store.update(surveyEvaluationResult, id, { status });
}
