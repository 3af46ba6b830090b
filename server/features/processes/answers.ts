import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { SubmittedResult } from "../../engine/feature.ts";
import { broadcastProcess } from "./kinds.ts";

const properties = {
  surveyResult: { links: processAssignTreadSurvey, results: "surveyResults" },
  quizResult: { links: processAssignTreadQuiz, results: "quizzesResults" },
} as const;

/**
 * Adds the result of a form or test to the step whose link the employee used, and notifies pages of the process. An edited result comes
 * without the link, and is in its step already.
 */
export function applyResult(cause: Cause, { kind, id, link }: SubmittedResult): void {
  const { store } = cause.tenant;
  const { links, results } = properties[kind];
  for (const { assignTreadId } of link ? store.find(links, "tokenId = ?", link) : [])
    store.addLinks(processAssignTread, assignTreadId, results, [id]);
  const stepIds = `SELECT owner FROM ${linkRows(processAssignTread, results)} WHERE linked = ?`;
  for (const { assignId } of store.find(processAssignTread, `id IN (${stepIds})`, id)) broadcastProcess(cause, assignId);
}
