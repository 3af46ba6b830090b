/*
 * Writes hirings together with their steps, their place on the board and their history.
 * writeHiring stores the hiring's own values first, then updateSteps settles the steps and the
 * card, and only then can closingOf derive the outcome from the current step. Events go out last
 * and may archive the hiring through a nested call. applyStepType reuses closingOf when a step's
 * type changes.
 */
import type { Id } from "#common/api.ts";
import { shiftForInsert, shiftOf, type Shift } from "#common/ordering.ts";
import { candidateHiringStep, candidateHiring, type CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancyStep } from "#common/records/vacancy.ts";
import { dayOf } from "../../../engine/calendar.ts";
import type { Cause } from "../../../engine/call.ts";
import { readChange, writeChange, type Change } from "../../../engine/data/change.ts";
import { pick } from "../../../engine/data/kind.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row, Stored } from "../../../engine/data/table.ts";
import { invalidFields } from "../../../engine/httpError.ts";
import { broadcastCandidate } from "../kind.ts";
import { addHiringHistory, recordParticipation, addStepHistory, touchCandidate, type ChangeContext } from "./history.ts";
import { applyStepChanges, readStepChanges, type StepState, type StepChange } from "./steps.ts";

const activeHiringMessage = {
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
/**
 * Picked only for a new hiring, so later changes cannot move it to another candidate or vacancy.
 */
const initialProperties = ["candidateId", "vacancyId"];

/** Creates or changes a hiring. All changes use this function; callers check permissions. */
export function writeHiring(context: ChangeContext, body: Row, before?: CandidatesVacancy): Id {
  const { store, at } = context;
  return store.transaction(() => {
    const change = readChange(
      store,
      candidateHiring,
      pick(body, before ? changeableProperties : [...initialProperties, ...changeableProperties]),
      before?.id,
    );
    const stepChanges = body.steps === undefined ? [] : readStepChanges(store, body.steps, { isNewHiring: !before });
    // Forms also send hirings that they do not change. The last change of an archived one says until when it was open.
    if (before && stepChanges.length === 0 && hasValues(store, before, change)) return before.id;
    // The closing day is held back, since whether it applies depends on the current step, which is
    // known only after updateSteps.
    const { closedAt, ...values } = change.values;
    checkHiring(store, values, before);
    const times = { ...(!before && { createdAt: at.toISOString() }), updatedAt: at.toISOString() };
    const id = writeChange(store, candidateHiring, { ...change, values: { ...values, ...times } }, before?.id);
    const hiring = store.get(candidateHiring, id)!;

    // A new hiring has no earlier status, so it also gets an entry here, with null as the old
    // value.
    if (hiring.status !== before?.status) {
      addHiringHistory(context, id, { field: "status", oldValue: before?.status ?? null, newValue: hiring.status });
      recordParticipation(context, hiring, { isAdded: hiring.status === "active" });
    }
    const { current, entered } = updateSteps(context, hiring, before, stepChanges);

    // A newly entered step that closes the hiring does so today, unless the request contains another day.
    const closingValues = closingOf(store, current, closedAt ?? (entered ? null : hiring.closedAt), at);
    // A second write is needed because the current step and the outcome follow from the steps,
    // which in turn need the id of the stored hiring.
    store.update(candidateHiring, id, { ...closingValues, currentStepId: current?.stepId ?? null, ...times });
    touchCandidate(context, hiring);

    const isResumed = before?.status === "archived" && hiring.status === "active";
    // Resuming has its own event only if no step was entered. Otherwise "stepEntered" below covers
    // it, and a single request does not emit both.
    if (isResumed && !entered) context.service.emit("hiringResumes", context, hiring);
    if (entered) {
      const entry = { ...context, hiring, stepId: entered.stepId, confirmations: body.automationParams };
      // The listeners' results come as a list, and one true among them is enough to archive the
      // hiring.
      const isEndedByAutomation = context.service.emit("stepEntered", entry).includes(true);
      // The hiring is read again because its step and closing values have changed since `hiring`
      // was loaded. The nested call sends no steps of its own.
      if (isEndedByAutomation && hiring.status === "active") writeHiring(context, { status: "archived" }, store.get(candidateHiring, id)!);
    }
    return id;
  });
}

/** Checks whether a hiring already has the values of a change. */
function hasValues(store: Store, hiring: CandidatesVacancy, { values, links }: Change<typeof candidateHiring>): boolean {
  // Order does not matter for employments: stored [1, 2] equals sent [2, 1], but not [1]. If the
  // change has no employments, they are not compared.
  const employments = new Set(store.getLinks(candidateHiring, hiring.id, "employments"));
  return (
    Object.entries(values).every(([property, value]) => hiring[property as keyof CandidatesVacancy] === value) &&
    (!links.employments || (links.employments.length === employments.size && links.employments.every((id) => employments.has(id))))
  );
}

/**
 * Returns the outcome and closing day of a hiring if its current step closes it, which steps of the type "process" do not. The day defaults
 * to when the step was entered.
 */
function closingOf(store: Store, state: StepState | undefined, closedAt: string | null, now: Date) {
  // Only a pending step can close a hiring. With another status, or without a current step, it
  // counts as "process", which clears both the outcome and the day.
  const type = state?.status === "pending" ? store.get(step, state.stepId)!.type : "process";
  if (type === "process") return { closedStatus: null, closedAt: null };
  // The given day wins, then the day on which the step was entered, then today.
  return { closedStatus: type, closedAt: closedAt ?? dayOf(store, state?.activatedAt ? new Date(state.activatedAt) : now) };
}

/** Closes or reopens the hirings on a step after its type has changed. */
export function applyStepType(cause: Cause, stepId: Id): void {
  const { store } = cause.tenant;
  for (const state of store.find(candidateHiringStep, "stepId = ? AND current", stepId)) {
    // The stored closing day is passed on, so a hiring that was already closed keeps it when the
    // step changes from one closing type to another.
    const { id, closedAt, candidateId, status } = store.get(candidateHiring, state.candidateVacancyId)!;
    store.update(candidateHiring, id, closingOf(store, state, closedAt, store.now()));
    // Archived hirings are updated too, but have no card on a board, so only active ones are
    // broadcast, and only once the data is committed.
    if (status === "active") store.afterCommit(() => broadcastCandidate(cause, candidateId));
  }
}

function checkHiring(store: Store, values: Partial<CandidatesVacancy>, before?: CandidatesVacancy): void {
  // The change is laid over the stored hiring, so the rules see the values as they will be.
  const { candidateId, vacancyId, status, candidateCashSalary, candidateCashCurrency } = { ...before, ...values };
  if (!before && !vacancyId) throw invalidFields({ vacancyId: "required" });
  // Checked only if the change touches the salary or its currency, so an old stored value does not
  // block other edits.
  if (candidateCashSalary && ("candidateCashSalary" in values || "candidateCashCurrency" in values)) {
    // "1000-2000" gives 1000 and 2000 and passes, while "2000-1000" and "1000-1000" are refused. A
    // single "1000" leaves `to` undefined and needs only a currency.
    const [from, to] = candidateCashSalary.split("-").map(Number);
    if (to !== undefined && to <= from!) throw invalidFields({ candidateCashSalary: "salary" });
    if (!candidateCashCurrency) throw invalidFields({ candidateCashCurrency: "required" });
  }
  // Only a hiring that becomes active can collide with another. It is not yet active in the store
  // at this point, so the query below cannot find the hiring itself.
  if (status !== "active" || before?.status === "active") return;
  const others = store.find(candidateHiring, "candidateId = ? AND vacancyId = ? AND status = 'active'", candidateId!, vacancyId!);
  if (others.length > 0) throw invalidFields({ vacancyId: activeHiringMessage });
}

/** Stores the changes of a hiring's steps, and moves its card on the board. Returns the current step, and the one that was entered. */
function updateSteps(
  context: ChangeContext,
  hiring: CandidatesVacancy,
  before: CandidatesVacancy | undefined,
  stepChanges: StepChange[],
): { current?: StepState; entered?: StepState } {
  const { store, at } = context;
  const existing = store.find(candidateHiringStep, "candidateVacancyId = ? ORDER BY _row", hiring.id);
  const pipeline = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering, _row", hiring.vacancyId).map(({ stepId }) => stepId);
  const isResumed = before?.status === "archived" && hiring.status === "active";
  // The return to the first step comes before the requested changes, so that these are applied on
  // top of it.
  const { stepStates, entered } = applyStepChanges(
    existing,
    isResumed ? [...returnToFirstStep(store, existing, pipeline), ...stepChanges] : stepChanges,
    pipeline,
  );
  const current = stepStates.find((state) => state.current);
  // Without a board id, the hiring has no card, which is how archived ones leave the board.
  const boardId = hiring.status === "active" ? hiring.vacancyId : null;
  // The card of an archived hiring held no place in a column, so on resuming it is inserted like a
  // new one.
  const previousCard = before?.status === "active" ? existing.find((state) => state.current) : undefined;
  // Space is made before the step rows are written, so a card that comes from another column is
  // not in the target column yet and is not shifted along.
  const ordering = boardId && current ? placeCard(store, boardId, current.stepId, previousCard, stepChanges) : undefined;

  for (const state of stepStates) {
    const previous = existing.find(({ stepId }) => stepId === state.stepId);
    // Only the current step carries the board id, so a hiring has one card at most. The step that
    // it left gets null.
    writeStepState(context, hiring, state, previous, {
      boardId: state.current ? boardId : null,
      ...(state === current && ordering !== undefined && { ordering }),
      ...(state === entered && { activatedAt: at.toISOString() }),
    });
  }
  return { ...(current && { current }), ...(entered && { entered }) };
}

type StoredStep = Stored<typeof candidateHiringStep>;

/** Stores the state on a step, and adds a new status or note to the history. */
function writeStepState(
  context: ChangeContext,
  hiring: CandidatesVacancy,
  state: StepState,
  previous: StoredStep | undefined,
  cardValues: Partial<StoredStep>,
): void {
  const { store } = context;
  const { stepId, status, note, current } = state;
  const values: Partial<StoredStep> = { status, note, current, ...cardValues };
  const id = previous?.id ?? store.insert(candidateHiringStep, { candidateVacancyId: hiring.id, stepId, ...values });
  // Unchanged steps are not written again. A newly inserted row has no `previous` and already
  // holds its values.
  if (previous && Object.entries(values).some(([property, value]) => previous[property as keyof StoredStep] !== value))
    store.update(candidateHiringStep, id, values);
  // A step without a row counts as "unset" with no note, so storing it in just that state adds no
  // history.
  const hasNewStatus = status !== (previous?.status ?? "unset");
  const hasNewNote = note !== (previous?.note ?? null);
  if (hasNewStatus || hasNewNote) addStepHistory(context, hiring, { ...state, id }, { hasNewStatus });
}

/** Returns the change that moves a restored hiring to the first step, if the vacancy no longer has its current one. */
function returnToFirstStep(store: Store, existing: StepState[], pipeline: Id[]): StepChange[] {
  const current = existing.find((state) => state.current);
  // Nothing to do if there is no current step or the vacancy still has it.
  if (!current || pipeline.includes(current.stepId)) return [];
  // With the current step A and a vacancy that now has B and C, the hiring goes to B if its type
  // is "process", otherwise to C if that one's is. If neither is, it stays where it was.
  const stepId = pipeline.find((id) => store.get(step, id)!.type === "process");
  return stepId ? [{ stepId, status: "pending" }] : [];
}

/** Makes space for a card in its column, and returns its new `ordering`, or undefined if it stays where it is. */
function placeCard(
  store: Store,
  boardId: Id,
  stepId: Id,
  card: Stored<typeof candidateHiringStep> | undefined,
  stepChanges: StepChange[],
): number | undefined {
  const requestedOrdering = stepChanges.find((entry) => entry.stepId === stepId)?.ordering;
  const staysInColumn = card?.stepId === stepId;
  // A card that stays in its column moves only if the request names a different place for it.
  if (staysInColumn && (requestedOrdering === undefined || requestedOrdering === card.ordering)) return undefined;
  // A card that enters a column without a requested place goes to 0.
  const ordering = requestedOrdering ?? 0;
  const { first, last, by }: Shift = staysInColumn ? shiftOf(card.ordering!, ordering) : shiftForInsert(ordering);
  const column = "boardId = ? AND stepId = ? AND ordering BETWEEN ? AND ?";
  // Shifts the affected part of the column in one statement. The card's own new `ordering` is not
  // written here: the caller must store the returned number afterwards.
  store.run(`UPDATE candidatesStep SET ordering = ordering + ? WHERE ${column}`, by, boardId, stepId, first, last);
  return ordering;
}
