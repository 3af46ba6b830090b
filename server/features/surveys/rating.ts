/*
 * Stores the ratings of a result's answers and passes the change on to the evaluations that
 * contain the result. `rate` checks permission and version first, then validates and writes in one
 * transaction, which ends with `handleResultChange`. Other changes to a result use that function
 * too.
 */
import type { Id } from "#common/api.ts";
import { positionOf } from "#common/scales.ts";
import { surveyScale } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import type { Call } from "../../engine/call.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { checkVersion, permitted } from "../../engine/writing.ts";
import { broadcastResult, broadcastRun } from "./notifications.ts";
import { updateRunStatus } from "./progress.ts";
import { canRate, runsOf } from "./permissions.ts";

/** Broadcasts a changed result, and updates the evaluations to which it belongs. */
export function handleResultChange(call: Call, id: Id): void {
  broadcastResult(call, id);
  for (const run of runsOf(call.store, id)) {
    // The status has to be updated before the broadcast, so that pages reloading the evaluation
    // find the new one.
    updateRunStatus(call.store, run.id);
    broadcastRun(call, run.id);
  }
}

/** Stores ratings of answers and completes the result. Each answer that needs a rating must have one, sent now or stored before. */
export function rate(call: Call, kind: Resource<typeof surveyResult>): Id {
  const { store, person, body } = call;
  const result = permitted(call, kind, { permission: canRate });
  checkVersion(call, result);
  const { id } = result;
  // If an id is sent twice, the last rating counts. A null entry gets the key undefined, which
  // matches no answer and is refused below.
  const sentRatings = new Map((Array.isArray(body.answers) ? body.answers : []).map((answer: Row | null) => [answer?.id, answer?.rating]));
  const answers = store.find(surveysAnswer, "surveyResultId = ? AND verify", id);
  const [scale] = store.find(surveyScale, "surveyResultId = ?", id);
  if (answers.length === 0 || ![...sentRatings.keys()].every((sentId) => answers.some((answer) => answer.id === sentId)))
    throw invalidFields({ answers: "unknown" });
  return store.transaction(() => {
    for (const answer of answers) {
      // `has` tells an omitted answer from one sent as null: with 4 stored, omitting it keeps 4,
      // while sending null fails as "required".
      const rating = sentRatings.has(answer.id) ? sentRatings.get(answer.id) : answer.rating;
      if (rating === null || rating === undefined) throw invalidFields({ answers: "required" });
      if (!scale || positionOf(scale, rating) === undefined) throw invalidFields({ answers: "choice" });
      if (rating !== answer.rating) store.update(surveysAnswer, answer.id, { rating: rating as number });
    }
    // This must precede `handleResultChange`, since `updateRunStatus` derives the respondent's
    // status from the stored `reviewStatus`.
    store.update(surveyResult, id, { reviewStatus: "completed", reviewerId: person.id });
    handleResultChange(call, id);
    return id;
  });
}
