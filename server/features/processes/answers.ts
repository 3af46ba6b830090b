import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { SubmittedResult } from "../../engine/feature.ts";
import { broadcastProcess } from "./kinds.ts";

/** For each kind of result, the records that connect steps to tokens, and the property of a step for its results. */
const properties = {
  surveyResult: { stepTokens: processAssignTreadSurvey, results: "surveyResults" },
  quizResult: { stepTokens: processAssignTreadQuiz, results: "quizzesResults" },
} as const;

/**
 * Adds the result of a form or test to the step whose token the employee used, and notifies pages of the process. Results that are edited
 * later have no token, and are in their step already.
 */
export function applyResult(cause: Cause, { kind, id, tokenId }: SubmittedResult): void {
  const { store } = cause.tenant;
  const { stepTokens, results } = properties[kind];
  if (tokenId)
    for (const { assignTreadId } of store.find(stepTokens, "tokenId = ?", tokenId))
      store.addLinks(processAssignTread, assignTreadId, results, [id]);
  const stepIds = `SELECT owner FROM ${linkRows(processAssignTread, results)} WHERE linked = ?`;
  for (const { assignId } of store.find(processAssignTread, `id IN (${stepIds})`, id)) broadcastProcess(cause, assignId);
}
