import type { Id } from "#common/api.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import type { SurveyEvaluationRespondentStatus, SurveyEvaluationResultStatus } from "#common/records/surveyEvaluation.ts";
import type { Store } from "../../engine/data/store.ts";

/** How far an evaluation is, by those who are asked. */
export function stateOf(respondents: readonly SurveyEvaluationRespondentStatus[]): SurveyEvaluationResultStatus {
  if (respondents.includes("assigned")) return respondents.every((status) => status === "assigned") ? "assigned" : "started";
  return respondents.includes("inReview") ? "inReview" : "completed";
}

/** Brings the states of a run up to what was answered and rated. */
export function settleRun(store: Store, id: Id): void {
  const run = store.get(surveyEvaluationResult, id)!;
  const respondents = store.all<{ id: Id; status: SurveyEvaluationRespondentStatus; reviewStatus: string | null }>(
    `SELECT respondent.id, respondent.status, result.reviewStatus FROM surveyEvaluationResultRespondent AS respondent
      LEFT JOIN surveyResult AS result ON result.id = respondent.surveyResultId WHERE evaluationResultsId = ?`,
    id,
  );
  const settled = respondents.map((respondent) => {
    const { reviewStatus } = respondent;
    // a deleted result leaves the state in which it was
    const status = reviewStatus === null ? respondent.status : reviewStatus === "inReview" ? "inReview" : "completed";
    if (status !== respondent.status) store.update(surveyEvaluationResultRespondent, respondent.id, { status });
    return status;
  });
  const status = stateOf(settled);
  if (status !== run.status) store.update(surveyEvaluationResult, id, { status });
}
