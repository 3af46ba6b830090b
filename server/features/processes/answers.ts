import type { Id } from "#common/api.ts";
import { processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import type { Cause } from "../../engine/call.ts";
import { linksOf } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import { announceProcess } from "./kinds.ts";

// Employees answer the forms and take the tests of a step by links, as they do any others. What comes of it belongs to the step.

const kinds = { surveyResults: processAssignTreadSurvey, quizzesResults: processAssignTreadQuiz };
type Results = keyof typeof kinds;

const tableOf = (results: Results) => linksOf(processAssignTread.kind, results, processAssignTread.relations[results]);

/** Notes what came through a link, if that was the link of a step. The link must still be there. */
export function keepForStep(store: Store, results: Results, link: Id, result: Id): void {
  const { table, from, to } = tableOf(results);
  for (const { assignTreadId } of store.find(kinds[results], "tokenId = ?", link))
    store.run(`INSERT OR IGNORE INTO ${table} (${from}, ${to}) VALUES (?, ?)`, assignTreadId, result);
}

/** Tells the pages of the process to whose step a result belongs. */
export function announceStepOf(cause: Cause, results: Results, result: Id): void {
  const { table, from, to } = tableOf(results);
  const steps = `SELECT ${from} FROM ${table} WHERE ${to} = ?`;
  for (const { assignId } of cause.tenant.store.find(processAssignTread, `id IN (${steps})`, result)) announceProcess(cause, assignId);
}
