import type { Id } from "#common/api.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidatesVacancyHistory } from "#common/records/candidateHistory.ts";
import { step } from "#common/records/step.ts";
import { vacancy } from "#common/records/vacancy.ts";
import type { Cause } from "../../../engine/call.ts";
import { pick } from "../../../engine/data/kind.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row } from "../../../engine/data/table.ts";
import type { Resource } from "../../../engine/resource.ts";
import { broadcastChange } from "../../../engine/writing.ts";
import { addHistory, type HistoryEntry } from "../history.ts";
import type { HiringPosition } from "./steps.ts";

/** Author and time of a change; the author is null for automatic ones. `web` is the client's URL for links in emails. */
export type Hand = Cause & { store: Store; at: Date; author: Id | null; web?: string };

/** Adds an entry to the hiring's history. */
export function note(
  { store, at, author }: Hand,
  hiring: Id,
  entry: { field: string; oldValue?: unknown; newValue?: unknown; payload?: Row },
): void {
  const createdAt = at.toISOString();
  store.insert(candidatesVacancyHistory, { candidateVacancyId: hiring, createdById: author, createdAt, updatedAt: createdAt, ...entry });
}

function noteOfCandidate({ store, at, author }: Hand, { candidateId, vacancyId }: CandidatesVacancy, entry: HistoryEntry): void {
  const vacancy_name = (vacancyId && store.get(vacancy, vacancyId)?.name) || null;
  addHistory(store, candidateId, author, [{ ...entry, payload: { vacancy_name, ...entry.payload } }], at);
}

/** Adds a step to both histories, with its status only if that has changed. */
export function noteStep(
  hand: Hand,
  hiring: CandidatesVacancy,
  { status, note: text }: HiringPosition,
  id: Id,
  stepId: Id,
  isTurned: boolean,
): void {
  note(hand, hiring.id, { field: "steps", newValue: id, payload: { note: text, ...(isTurned && { status }) } });
  const step_name = hand.store.get(step, stepId)?.name ?? null;
  noteOfCandidate(hand, hiring, { field: "steps", newValue: id, payload: { step_name, status } });
}

/** Updates the candidate's modification time. */
export const touchCandidate = ({ store, at }: Hand, { candidateId }: CandidatesVacancy): number =>
  store.run("UPDATE candidate SET updatedAt = max(updatedAt, ?) WHERE id = ?", at.toISOString(), candidateId);

/** Broadcasts that a candidate was added to a hiring or removed. Pages with the vacancy show its number of candidates. */
export function notePart(hand: Hand, hiring: CandidatesVacancy, takesPart: boolean): void {
  const relations = { [hiring.id]: pick(hiring, ["id", "candidateCashSalary", "candidateCashCurrency"]) };
  noteOfCandidate(hand, hiring, { field: "vacancies", [takesPart ? "newValue" : "oldValue"]: hiring.id, relations });
  if (hiring.vacancyId) broadcastChange(hand, hand.store.kinds.get(vacancy.kind) as Resource, hiring.vacancyId);
}
