import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Answered } from "../../engine/feature.ts";
import { broadcastProcess } from "./kinds.ts";

const properties = {
  surveyResult: { links: processAssignTreadSurvey, results: "surveyResults" },
  quizResult: { links: processAssignTreadQuiz, results: "quizzesResults" },
} as const;

/**
 * Employees answer the forms and take the tests of a step by links, as they do any others. What comes of it belongs to the
 * step, and the pages of its process hear of it.
 */
export function applyResult(cause: Cause, { kind, id, link }: Answered): void {
  const { store } = cause.tenant;
  const { links, results } = properties[kind];
  for (const { assignTreadId } of link ? store.find(links, "tokenId = ?", link) : [])
    store.addLinks(processAssignTread, assignTreadId, results, [id]);
  const steps = `SELECT owner FROM ${linkRows(processAssignTread, results)} WHERE linked = ?`;
  for (const { assignId } of store.find(processAssignTread, `id IN (${steps})`, id)) broadcastProcess(cause, assignId);
}
