import type { Id } from "#common/api.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidateHiringHistory } from "#common/records/candidateHistory.ts";
import { step } from "#common/records/step.ts";
import { vacancy } from "#common/records/vacancy.ts";
import type { Cause } from "../../../engine/call.ts";
import { pick } from "../../../engine/data/kind.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row } from "../../../engine/data/table.ts";
import type { Resource } from "../../../engine/resource.ts";
import { broadcastChange } from "../../../engine/writing.ts";
import { addHistory, type HistoryEntry } from "../history.ts";
import type { StepState } from "./steps.ts";

/** Author and time of a change; the author is null for automatic ones. `clientUrl` is the client's URL for links in emails. */
export type ChangeContext = Cause & { store: Store; at: Date; author: Id | null; clientUrl?: string };

/** Adds an entry to the hiring's history. */
export function addHiringHistory(
  { store, at, author }: ChangeContext,
  hiring: Id,
  entry: { field: string; oldValue?: unknown; newValue?: unknown; payload?: Row },
): void {
  const createdAt = at.toISOString();
  store.insert(candidateHiringHistory, { candidateVacancyId: hiring, createdById: author, createdAt, updatedAt: createdAt, ...entry });
}

function addCandidateHistory(
  { store, at, author }: ChangeContext,
  { candidateId, vacancyId }: CandidatesVacancy,
  entry: HistoryEntry,
): void {
  const vacancy_name = (vacancyId && store.get(vacancy, vacancyId)?.name) || null;
  addHistory(store, candidateId, author, [{ ...entry, payload: { vacancy_name, ...entry.payload } }], at);
}

/** Adds the changed state on a step to the histories of the hiring and of the candidate. */
export function addStepHistory(
  context: ChangeContext,
  hiring: CandidatesVacancy,
  { id, stepId, status, note }: StepState & { id: Id },
  { hasNewStatus }: { hasNewStatus: boolean },
): void {
  addHiringHistory(context, hiring.id, { field: "steps", newValue: id, payload: { note, ...(hasNewStatus && { status }) } });
  const step_name = context.store.get(step, stepId)?.name ?? null;
  addCandidateHistory(context, hiring, { field: "steps", newValue: id, payload: { step_name, status } });
}

/** Updates the candidate's modification time. */
export const touchCandidate = ({ store, at }: ChangeContext, { candidateId }: CandidatesVacancy): number =>
  store.run("UPDATE candidate SET updatedAt = max(updatedAt, ?) WHERE id = ?", at.toISOString(), candidateId);

/**
 * Adds the start or end of a hiring to the candidate's history, and broadcasts a change of the vacancy, whose pages show the number of
 * candidates.
 */
export function recordParticipation(context: ChangeContext, hiring: CandidatesVacancy, { isAdded }: { isAdded: boolean }): void {
  const relations = { [hiring.id]: pick(hiring, ["id", "candidateCashSalary", "candidateCashCurrency"]) };
  addCandidateHistory(context, hiring, { field: "vacancies", [isAdded ? "newValue" : "oldValue"]: hiring.id, relations });
  if (hiring.vacancyId) broadcastChange(context, context.store.kinds.get(vacancy.kind) as Resource, hiring.vacancyId);
}
