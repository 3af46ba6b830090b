import type { Id } from "#common/api.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import type { SurveyEvaluationRespondentStatus, SurveyEvaluationResultStatus } from "#common/records/surveyEvaluation.ts";
import { presentStatuses } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";

/** How far an evaluation is, by those who are asked. */
export function stateOf(respondents: readonly SurveyEvaluationRespondentStatus[]): SurveyEvaluationResultStatus {
  if (respondents.includes("assigned")) return respondents.every((status) => status === "assigned") ? "assigned" : "started";
  return respondents.includes("inReview") ? "inReview" : "completed";
}

/** Whether the holder of a place's link is there to answer. Whoever has left, or whose form is gone, does not count. */
const isAwaited = `EXISTS (SELECT 1 FROM token JOIN user ON user.id IN (token.userId, token.holderId)
  WHERE token.respondentId = respondent.id AND user.status IN (${presentStatuses.map((status) => `'${status}'`).join()}))`;

/** The runs that wait for nobody but people or forms that are gone. */
export const findStuckRuns = (store: Store): Id[] =>
  store
    .all<{ id: Id }>(
      `SELECT DISTINCT run.id FROM surveyEvaluationResult AS run
        JOIN surveyEvaluationResultRespondent AS respondent ON respondent.evaluationResultsId = run.id
        WHERE run.status IN ('assigned', 'started') AND respondent.status = 'assigned' AND NOT ${isAwaited}`,
    )
    .map(({ id }) => id);

/** Brings the states of a run up to what was answered and rated. */
export function settleRun(store: Store, id: Id): void {
  const run = store.get(surveyEvaluationResult, id)!;
  type Respondent = { id: Id; status: SurveyEvaluationRespondentStatus; reviewStatus: string | null; isAwaited: number };
  const respondents = store.all<Respondent>(
    `SELECT respondent.id, respondent.status, result.reviewStatus, ${isAwaited} AS isAwaited FROM surveyEvaluationResultRespondent AS respondent
      LEFT JOIN surveyResult AS result ON result.id = respondent.surveyResultId WHERE evaluationResultsId = ?`,
    id,
  );
  const settled = respondents.flatMap((respondent) => {
    const { reviewStatus } = respondent;
    if (respondent.status === "assigned" && !reviewStatus) return respondent.isAwaited ? "assigned" : [];
    // of a deleted result nothing is left to rate
    const status = reviewStatus === "inReview" ? "inReview" : "completed";
    if (status !== respondent.status) store.update(surveyEvaluationResultRespondent, respondent.id, { status });
    return status;
  });
  const status = stateOf(settled);
  if (status !== run.status) store.update(surveyEvaluationResult, id, { status });
}
