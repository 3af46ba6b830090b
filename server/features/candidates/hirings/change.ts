import type { Id } from "#common/api.ts";
import { shiftForInsert, shiftOf, type Shift } from "#common/ordering.ts";
import { candidatesStep, candidatesVacancy, type CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancyStep } from "#common/records/vacancy.ts";
import { dayOf } from "../../../engine/calendar.ts";
import type { Cause } from "../../../engine/call.ts";
import { readChange, writeChange } from "../../../engine/data/change.ts";
import { pick } from "../../../engine/data/kind.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row, Stored } from "../../../engine/data/table.ts";
import { invalid } from "../../../engine/refusal.ts";
import { broadcastCandidate } from "../kind.ts";
import { note, notePart, noteStep, touchCandidate, type Hand } from "./history.ts";
import { follow, readEntries, type HiringPosition, type StepEntry } from "./steps.ts";

const twice = {
  en: "The сandidate is already in active hiring for this vacancy",
  ua: "Кандидат вже в активному наймі на цю вакансію",
  ru: "Кандидат уже в активном найме на эту вакансию",
};

const always = [
  "status",
  "closedAt",
  "candidateCashSalary",
  "candidateCashCurrency",
  "platformId",
  "platformFee",
  "locationId",
  "employments",
];
const first = ["candidateId", "vacancyId"];

/** Creates or changes a hiring. All changes use this function; callers check permissions. */
export function writeHiring(hand: Hand, body: Row, before?: CandidatesVacancy): Id {
  const { store, at } = hand;
  return store.transaction(() => {
    const change = readChange(store, candidatesVacancy, pick(body, before ? always : [...first, ...always]), before?.id);
    const { closedAt, ...values } = change.values;
    check(store, values, before);
    const times = { ...(!before && { createdAt: at.toISOString() }), updatedAt: at.toISOString() };
    const id = writeChange(store, candidatesVacancy, { ...change, values: { ...values, ...times } }, before?.id);
    const hiring = store.get(candidatesVacancy, id)!;

    if (hiring.status !== before?.status) {
      note(hand, id, { field: "status", oldValue: before?.status ?? null, newValue: hiring.status });
      notePart(hand, hiring, hiring.status === "active");
    }
    const entries = body.steps === undefined ? [] : readEntries(store, body.steps, !before);
    const { current, entered } = moveAlong(hand, hiring, before, entries);

    const closed = closingOn(store, current, closedAt ?? (entered ? null : hiring.closedAt), at);
    store.update(candidatesVacancy, id, { ...closed, currentStepId: current?.stepId ?? null, ...times });
    touchCandidate(hand, hiring);

    const isResumed = before?.status === "archived" && hiring.status === "active";
    if (isResumed && !entered) hand.service.tell("hiringResumes", hand, hiring);
    if (entered) {
      const entry = { ...hand, hiring, stepId: entered.stepId, agreed: body.automationParams };
      if (hand.service.tell("stepEntered", entry).includes(true) && hiring.status === "active")
        writeHiring(hand, { status: "archived" }, store.get(candidatesVacancy, id)!);
    }
    return id;
  });
}

/** Returns outcome and day of a hiring on a closing step. The day defaults to when the candidate entered it. */
function closingOn(store: Store, stand: HiringPosition | undefined, closedAt: string | null, now: Date) {
  const type = stand?.status === "pending" ? store.get(step, stand.stepId)!.type : "process";
  if (type === "process") return { closedStatus: null, closedAt: null };
  return { closedStatus: type, closedAt: closedAt ?? dayOf(store, stand?.activatedAt ? new Date(stand.activatedAt) : now) };
}

/** Updates all hirings on a step whose type has changed to or from a closing one. */
export function applyStepType(cause: Cause, stepId: Id): void {
  const { store } = cause.tenant;
  for (const stand of store.find(candidatesStep, "stepId = ? AND current", stepId)) {
    const { id, closedAt, candidateId, status } = store.get(candidatesVacancy, stand.candidateVacancyId)!;
    store.update(candidatesVacancy, id, closingOn(store, stand, closedAt, store.now()));
    if (status === "active") store.whenStored(() => broadcastCandidate(cause, candidateId));
  }
}

function check(store: Store, values: Partial<CandidatesVacancy>, before?: CandidatesVacancy): void {
  const { candidateId, vacancyId, status, candidateCashSalary, candidateCashCurrency } = { ...before, ...values };
  if (!before && !vacancyId) throw invalid({ vacancyId: "required" });
  if (candidateCashSalary && ("candidateCashSalary" in values || "candidateCashCurrency" in values)) {
    const [from, to] = candidateCashSalary.split("-").map(Number);
    if (to !== undefined && to <= from!) throw invalid({ candidateCashSalary: "salary" });
    if (!candidateCashCurrency) throw invalid({ candidateCashCurrency: "required" });
  }
  if (status !== "active" || before?.status === "active") return;
  const others = store.find(candidatesVacancy, "candidateId = ? AND vacancyId = ? AND status = 'active'", candidateId!, vacancyId!);
  if (others.length > 0) throw invalid({ vacancyId: twice });
}

/** Stores the candidate's steps, and positions the card on the board. */
function moveAlong(
  hand: Hand,
  hiring: CandidatesVacancy,
  before: CandidatesVacancy | undefined,
  entries: StepEntry[],
): { current?: HiringPosition; entered?: HiringPosition } {
  const { store, at } = hand;
  const present = store.find(candidatesStep, "candidateVacancyId = ? ORDER BY _row", hiring.id);
  const pipeline = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering, _row", hiring.vacancyId).map(({ stepId }) => stepId);
  const isBack = before?.status === "archived" && hiring.status === "active";
  const { stands, entered } = follow(present, isBack ? [...wayBack(store, present, pipeline), ...entries] : entries, pipeline);
  const current = stands.find((stand) => stand.current);
  const boardId = hiring.status === "active" ? hiring.vacancyId : null;
  const card = before?.status === "active" ? present.find((stand) => stand.current) : undefined;
  const ordering = boardId && current ? placeCard(store, boardId, current.stepId, card, entries) : undefined;

  for (const stand of stands) {
    const { stepId, status, note: text } = stand;
    const was = present.find((one) => one.stepId === stepId);
    const values: Partial<Stored<typeof candidatesStep>> = {
      status,
      note: text,
      current: stand.current,
      boardId: stand.current ? boardId : null,
      ...(stand === current && ordering !== undefined && { ordering }),
      ...(stand === entered && { activatedAt: at.toISOString() }),
    };
    const id = was?.id ?? store.insert(candidatesStep, { candidateVacancyId: hiring.id, stepId, ...values });
    if (was && Object.entries(values).some(([property, value]) => was[property as keyof Stored<typeof candidatesStep>] !== value))
      store.update(candidatesStep, id, values);
    const isTurned = status !== (was?.status ?? "unset");
    if (isTurned || text !== (was?.note ?? null)) noteStep(hand, hiring, stand, id, stepId, isTurned);
  }
  return { ...(current && { current }), ...(entered && { entered }) };
}

/** Returns a reopened hiring to the first step, if the vacancy no longer has its previous one. */
function wayBack(store: Store, present: HiringPosition[], pipeline: Id[]): StepEntry[] {
  const current = present.find((stand) => stand.current);
  if (!current || pipeline.includes(current.stepId)) return [];
  const stepId = pipeline.find((id) => store.get(step, id)!.type === "process");
  return stepId ? [{ stepId, status: "pending" }] : [];
}

/** Makes space for a card in its column, and returns its new position if that has changed. */
function placeCard(
  store: Store,
  boardId: Id,
  stepId: Id,
  card: Stored<typeof candidatesStep> | undefined,
  entries: StepEntry[],
): number | undefined {
  const sent = entries.find((entry) => entry.stepId === stepId)?.ordering;
  const stays = card?.stepId === stepId;
  if (stays && (sent === undefined || sent === card.ordering)) return undefined;
  const to = sent ?? 0;
  const { first: from, last, by }: Shift = stays ? shiftOf(card.ordering!, to) : shiftForInsert(to);
  const column = "boardId = ? AND stepId = ? AND ordering BETWEEN ? AND ?";
  store.run(`UPDATE candidatesStep SET ordering = ordering + ? WHERE ${column}`, by, boardId, stepId, from, last);
  return to;
}
