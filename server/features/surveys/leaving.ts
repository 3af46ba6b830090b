import type { Id } from "#common/api.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import type { User } from "#common/records/user.ts";
import type { Cause } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import type { Job } from "../../engine/jobs.ts";
import { broadcastRun, notifyReviewers } from "./notifications.ts";
import { findRunsWithout, findStuckRuns, updateRunStatus } from "./progress.ts";
import { responsibleFor } from "./permissions.ts";

function updateRuns(cause: Cause, ids: Id[]): void {
  for (const id of ids) {
    updateRunStatus(cause.tenant.store, id);
    broadcastRun(cause, id);
  }
}

/** Continues evaluations that wait only for former employees or deleted forms. */
export const resumeStuckRuns = (cause: Cause): void => updateRuns(cause, findStuckRuns(cause.tenant.store));

/** Continues evaluations without a blocked form, or waits for its answers again when it is active. */
export const updateRunsOfForm = (cause: Cause, form: Id): void => updateRuns(cause, findRunsWithout(cause.tenant.store, form));

/** Continues evaluations that older versions left waiting for a former employee. */
export const resumeStuckRunsJob: Job = { every: day, run: ({ service, tenant }) => resumeStuckRuns({ service, tenant }) };

/**
 * Notifies other reviewers about answers that a leaving employee had to rate, once per form, about its oldest result. Also continues
 * evaluations that waited only for this employee's answers.
 */
export function notifySuccessors(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const ofOwnForms = "surveyId IN (SELECT id FROM survey WHERE responsibleId = ?1)";
  const ofOwnRuns = `id IN (SELECT surveyResultId FROM surveyEvaluationResultRespondent
    WHERE evaluationResultsId IN (SELECT id FROM surveyEvaluationResult WHERE responsibleId = ?1))`;
  const waiting = store
    .find(surveyResult, `reviewStatus = 'inReview' AND (${ofOwnForms} OR ${ofOwnRuns}) ORDER BY _row`, id)
    .filter((one) => responsibleFor(store, one) === id);
  const oldestResults = [...Map.groupBy(waiting, ({ surveyId }) => surveyId).values()].map(([oldest]) => oldest!);
  // waits until an employee who is being deleted no longer counts as a respondent or reviewer
  store.beforeCommit(() => {
    resumeStuckRuns(cause);
    for (const result of oldestResults) if (store.get(surveyResult, result.id)) notifyReviewers(cause, result);
  });
}
