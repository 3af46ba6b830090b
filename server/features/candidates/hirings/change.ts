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
import { invalidFields } from "../../../engine/httpError.ts";
import { broadcastCandidate } from "../kind.ts";
import { addHiringHistory, recordParticipation, addStepHistory, touchCandidate, type ChangeContext } from "./history.ts";
import { applyEntries, readEntries, type HiringPosition, type StepEntry } from "./steps.ts";

const alreadyHiring = {
  en: "The сandidate is already in active hiring for this vacancy",
  ua: "Кандидат вже в активному наймі на цю вакансію",
  ru: "Кандидат уже в активном найме на эту вакансию",
};

const changeableProperties = [
  "status",
  "closedAt",
  "candidateCashSalary",
  "candidateCashCurrency",
  "platformId",
  "platformFee",
  "locationId",
  "employments",
];
const initialProperties = ["candidateId", "vacancyId"];

/** Creates or changes a hiring. All changes use this function; callers check permissions. */
export function writeHiring(context: ChangeContext, body: Row, before?: CandidatesVacancy): Id {
  const { store, at } = context;
  return store.transaction(() => {
    const change = readChange(
      store,
      candidatesVacancy,
      pick(body, before ? changeableProperties : [...initialProperties, ...changeableProperties]),
      before?.id,
    );
    const { closedAt, ...values } = change.values;
    check(store, values, before);
    const times = { ...(!before && { createdAt: at.toISOString() }), updatedAt: at.toISOString() };
    const id = writeChange(store, candidatesVacancy, { ...change, values: { ...values, ...times } }, before?.id);
    const hiring = store.get(candidatesVacancy, id)!;

    if (hiring.status !== before?.status) {
      addHiringHistory(context, id, { field: "status", oldValue: before?.status ?? null, newValue: hiring.status });
      recordParticipation(context, hiring, hiring.status === "active");
    }
    const entries = body.steps === undefined ? [] : readEntries(store, body.steps, !before);
    const { current, entered } = updateSteps(context, hiring, before, entries);

    const closed = closingOf(store, current, closedAt ?? (entered ? null : hiring.closedAt), at);
    store.update(candidatesVacancy, id, { ...closed, currentStepId: current?.stepId ?? null, ...times });
    touchCandidate(context, hiring);

    const isResumed = before?.status === "archived" && hiring.status === "active";
    if (isResumed && !entered) context.service.emit("hiringResumes", context, hiring);
    if (entered) {
      const entry = { ...context, hiring, stepId: entered.stepId, confirmations: body.automationParams };
      if (context.service.emit("stepEntered", entry).includes(true) && hiring.status === "active")
        writeHiring(context, { status: "archived" }, store.get(candidatesVacancy, id)!);
    }
    return id;
  });
}

/** Returns outcome and day of a hiring on a closing step. The day defaults to when the candidate entered it. */
function closingOf(store: Store, position: HiringPosition | undefined, closedAt: string | null, now: Date) {
  const type = position?.status === "pending" ? store.get(step, position.stepId)!.type : "process";
  if (type === "process") return { closedStatus: null, closedAt: null };
  return { closedStatus: type, closedAt: closedAt ?? dayOf(store, position?.activatedAt ? new Date(position.activatedAt) : now) };
}

/** Updates all hirings on a step whose type has changed to or from a closing one. */
export function applyStepType(cause: Cause, stepId: Id): void {
  const { store } = cause.tenant;
  for (const position of store.find(candidatesStep, "stepId = ? AND current", stepId)) {
    const { id, closedAt, candidateId, status } = store.get(candidatesVacancy, position.candidateVacancyId)!;
    store.update(candidatesVacancy, id, closingOf(store, position, closedAt, store.now()));
    if (status === "active") store.afterCommit(() => broadcastCandidate(cause, candidateId));
  }
}

function check(store: Store, values: Partial<CandidatesVacancy>, before?: CandidatesVacancy): void {
  const { candidateId, vacancyId, status, candidateCashSalary, candidateCashCurrency } = { ...before, ...values };
  if (!before && !vacancyId) throw invalidFields({ vacancyId: "required" });
  if (candidateCashSalary && ("candidateCashSalary" in values || "candidateCashCurrency" in values)) {
    const [from, to] = candidateCashSalary.split("-").map(Number);
    if (to !== undefined && to <= from!) throw invalidFields({ candidateCashSalary: "salary" });
    if (!candidateCashCurrency) throw invalidFields({ candidateCashCurrency: "required" });
  }
  if (status !== "active" || before?.status === "active") return;
  const others = store.find(candidatesVacancy, "candidateId = ? AND vacancyId = ? AND status = 'active'", candidateId!, vacancyId!);
  if (others.length > 0) throw invalidFields({ vacancyId: alreadyHiring });
}

/** Stores the candidate's steps, and positions the card on the board. */
function updateSteps(
  context: ChangeContext,
  hiring: CandidatesVacancy,
  before: CandidatesVacancy | undefined,
  entries: StepEntry[],
): { current?: HiringPosition; entered?: HiringPosition } {
  const { store, at } = context;
  const existing = store.find(candidatesStep, "candidateVacancyId = ? ORDER BY _row", hiring.id);
  const pipeline = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering, _row", hiring.vacancyId).map(({ stepId }) => stepId);
  const isResumed = before?.status === "archived" && hiring.status === "active";
  const { positions, entered } = applyEntries(
    existing,
    isResumed ? [...returnToFirstStep(store, existing, pipeline), ...entries] : entries,
    pipeline,
  );
  const current = positions.find((position) => position.current);
  const boardId = hiring.status === "active" ? hiring.vacancyId : null;
  const card = before?.status === "active" ? existing.find((position) => position.current) : undefined;
  const ordering = boardId && current ? placeCard(store, boardId, current.stepId, card, entries) : undefined;

  for (const position of positions) {
    const { stepId, status, note } = position;
    const previous = existing.find((one) => one.stepId === stepId);
    const values: Partial<Stored<typeof candidatesStep>> = {
      status,
      note,
      current: position.current,
      boardId: position.current ? boardId : null,
      ...(position === current && ordering !== undefined && { ordering }),
      ...(position === entered && { activatedAt: at.toISOString() }),
    };
    const id = previous?.id ?? store.insert(candidatesStep, { candidateVacancyId: hiring.id, stepId, ...values });
    if (previous && Object.entries(values).some(([property, value]) => previous[property as keyof Stored<typeof candidatesStep>] !== value))
      store.update(candidatesStep, id, values);
    const hasNewStatus = status !== (previous?.status ?? "unset");
    if (hasNewStatus || note !== (previous?.note ?? null)) addStepHistory(context, hiring, position, id, stepId, hasNewStatus);
  }
  return { ...(current && { current }), ...(entered && { entered }) };
}

/** Returns a reopened hiring to the first step, if the vacancy no longer has its previous one. */
function returnToFirstStep(store: Store, existing: HiringPosition[], pipeline: Id[]): StepEntry[] {
  const current = existing.find((position) => position.current);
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
  const staysInColumn = card?.stepId === stepId;
  if (staysInColumn && (sent === undefined || sent === card.ordering)) return undefined;
  const to = sent ?? 0;
  const { first: from, last, by }: Shift = staysInColumn ? shiftOf(card.ordering!, to) : shiftForInsert(to);
  const column = "boardId = ? AND stepId = ? AND ordering BETWEEN ? AND ?";
  store.run(`UPDATE candidatesStep SET ordering = ordering + ? WHERE ${column}`, by, boardId, stepId, from, last);
  return to;
}
