import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { SubmittedResult } from "../../engine/feature.ts";
import { broadcastProcess } from "./kinds.ts";

const properties = {
  surveyResult: { links: processAssignTreadSurvey, results: "surveyResults" },
  quizResult: { links: processAssignTreadQuiz, results: "quizzesResults" },
} as const;

/** Employees complete the forms and tests of a step by links. The result is added to the step, and pages of the process are notified. */
export function applyResult(cause: Cause, { kind, id, link }: SubmittedResult): void {
  const { store } = cause.tenant;
  const { links, results } = properties[kind];
  for (const { assignTreadId } of link ? store.find(links, "tokenId = ?", link) : [])
    store.addLinks(processAssignTread, assignTreadId, results, [id]);
  const steps = `SELECT owner FROM ${linkRows(processAssignTread, results)} WHERE linked = ?`;
  for (const { assignId } of store.find(processAssignTread, `id IN (${steps})`, id)) broadcastProcess(cause, assignId);
}
