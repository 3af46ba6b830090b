import { surveyResult, type SurveyResult } from "#common/records/surveyResult.ts";
import type { User } from "#common/records/user.ts";
import type { Cause } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import type { Job } from "../../engine/jobs.ts";
import { broadcastRun, notifyReviewers } from "./news.ts";
import { findStuckRuns, updateRunStatus } from "./progress.ts";
import { responsibleFor } from "./permissions.ts";

/** Completes evaluations that would otherwise wait forever. */
export function resumeStuckRuns(cause: Cause): void {
  for (const id of findStuckRuns(cause.tenant.store)) {
    updateRunStatus(cause.tenant.store, id);
    broadcastRun(cause, id);
  }
}

/** Finds evaluations that wait for employees who left before such evaluations were completed. */
export const resumeStuckRunsJob: Job = { every: day, run: ({ service, tenant }) => resumeStuckRuns({ service, tenant }) };

/** Notifies others about answers that an employee who leaves was to rate: one notification per form, about the oldest result. */
export function notifySuccessors(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const waiting = store.find(surveyResult, "reviewStatus = 'inReview' ORDER BY _row").filter((one) => responsibleFor(store, one) === id);
  const firstResults = [...Map.groupBy(waiting, ({ surveyId }) => surveyId).values()].map(([first]) => first as SurveyResult);
  // by then the person has left
  store.beforeCommit(() => {
    resumeStuckRuns(cause);
    for (const result of firstResults) if (store.get(surveyResult, result.id)) notifyReviewers(cause, result);
  });
}
