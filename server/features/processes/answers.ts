import type { Id } from "#common/api.ts";
import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import { announceProcess } from "./kinds.ts";

// Employees answer the forms and take the tests of a step by links, as they do any others. What comes of it belongs to the step.

const kinds = { surveyResults: processAssignTreadSurvey, quizzesResults: processAssignTreadQuiz };
type Results = keyof typeof kinds;

/** Notes what came through a link, if that was the link of a step. The link must still be there. */
export function keepForStep(store: Store, results: Results, link: Id, result: Id): void {
  for (const { assignTreadId } of store.find(kinds[results], "tokenId = ?", link))
    store.addLinks(processAssignTread, assignTreadId, results, [result]);
}

/** Tells the pages of the process to whose step a result belongs. */
export function announceStepOf(cause: Cause, results: Results, result: Id): void {
  const steps = `SELECT owner FROM ${linkRows(processAssignTread, results)} WHERE linked = ?`;
  for (const { assignId } of cause.tenant.store.find(processAssignTread, `id IN (${steps})`, result)) announceProcess(cause, assignId);
}
