import type { Id } from "#common/api.ts";
import { candidateHiringStep, type CandidatesVacancy, type HiringStepStatus } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancyStep } from "#common/records/vacancy.ts";
import { readField } from "../../../engine/data/change.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row } from "../../../engine/data/table.ts";
import { unprocessable, invalidFields } from "../../../engine/httpError.ts";
import { isRow, rowOf } from "../../../engine/rows.ts";

/** Change of a single step in a request. */
export type StepChange = {
  stepId: Id;
  status?: HiringStepStatus;
  note?: string | null;
  /** Position of the candidate's card in the step's column on the board. */
  ordering?: number;
};

/** State of a hiring on one of its steps. */
export type StepState = {
  id?: Id;
  stepId: Id;
  status: HiringStepStatus;
  current: boolean;
  note: string | null;
  /** When the step was entered; null while it is being entered. */
  activatedAt?: string | null;
};

/** Reads the step changes of a request. The candidate enters a step that is sent without a status for a new hiring. */
export function readStepChanges(store: Store, sent: unknown, { isNewHiring }: { isNewHiring: boolean }): StepChange[] {
  if (!Array.isArray(sent)) throw invalidFields({ steps: "list" });
  const rows = sent.map(rowOf).filter(({ stepId }) => stepId);
  if (!rows.every(({ stepId }) => typeof stepId === "string" && store.get(step, stepId))) throw invalidFields({ steps: "unknown" });
  // Of several changes of a step, the last one applies.
  const lastRows = rows.filter(({ stepId }, index) => index === rows.findLastIndex((row) => row.stepId === stepId));
  return lastRows.map(({ status, current, ...row }) => {
    const isEntered = current === true || (isNewHiring && !status);
    const sentValues: Row = { ...row, status: isEntered ? "pending" : status || undefined };
    const values = (["stepId", "status", "note", "ordering"] as const).flatMap((property) => {
      if (sentValues[property] === undefined) return [];
      const value = readField("steps", candidateHiringStep.fields[property], sentValues[property]);
      return property === "ordering" && value === null ? [] : [[property, value]];
    });
    return Object.fromEntries(values) as StepChange;
  });
}

const movedText = {
  en: "Somebody has moved the candidate meanwhile. The step is “{step}” now",
  ua: "Кандидата тим часом перемістили. Тепер його етап – «{step}»",
  ru: "Кандидата тем временем переместили. Теперь его этап – «{step}»",
};
const decidedText = {
  en: "Somebody has decided on the step “{step}” meanwhile",
  ua: "Щодо етапу «{step}» тим часом уже вирішили інакше",
  ru: "По этапу «{step}» тем временем уже решили иначе",
};
const archivedText = {
  en: "Somebody has archived this hiring meanwhile",
  ua: "Цей найм тим часом архівували",
  ru: "Этот найм тем временем отправили в архив",
};
const resumedText = {
  en: "Somebody has resumed this hiring meanwhile",
  ua: "Цей найм тим часом відновили",
  ru: "Этот найм тем временем возобновили",
};

const removedText = {
  en: "The vacancy no longer has the step “{step}”. Select another one",
  ua: "У вакансії вже немає етапу «{step}». Виберіть інший",
  ru: "В вакансии уже нет этапа «{step}». Выберите другой",
};

/**
 * Throws if the candidate would enter a step that a colleague has removed from the vacancy, since its board would not show the candidate.
 * Final steps are accepted, because a hiring can end on any of them.
 */
export function checkEnteredStep(store: Store, vacancyId: Id, sentSteps: unknown, hiring?: CandidatesVacancy): void {
  if (sentSteps === undefined) return;
  const entered = readStepChanges(store, sentSteps, { isNewHiring: !hiring }).findLast(({ status }) => status === "pending");
  if (!entered || entered.stepId === hiring?.currentStepId) return;
  const pipeline = store.find(vacancyStep, "vacancyId = ?", vacancyId);
  const isRemoved = pipeline.length > 0 && !pipeline.some(({ stepId }) => stepId === entered.stepId);
  const { type, name } = store.get(step, entered.stepId)!;
  if (isRemoved && type === "process") throw unprocessable(removedText, { step: name });
}

/**
 * Throws if a colleague has changed the hiring after the user's page loaded the `expected` state. Moves of both to the same step are no
 * contradiction.
 */
export function checkUnmoved(store: Store, { id, status }: CandidatesVacancy, expected: unknown, sentSteps: unknown): void {
  if (!isRow(expected)) return;
  if (expected.status !== status) throw unprocessable(status === "archived" ? archivedText : resumedText);
  const current = store.find(candidateHiringStep, "candidateVacancyId = ? AND current", id)[0];
  if (!current || (expected.stepId === current.stepId && expected.stepStatus === current.status)) return;
  const hasSameTarget = readStepChanges(store, sentSteps, { isNewHiring: false }).some(
    (change) => change.stepId === current.stepId && change.status === current.status,
  );
  if (hasSameTarget) return;
  throw unprocessable(expected.stepId === current.stepId ? decidedText : movedText, { step: store.get(step, current.stepId)!.name });
}

/**
 * Returns the states of a hiring's steps after the changes, and the step that was entered. `pipeline` contains the vacancy's steps in
 * order. A hiring can also have other steps.
 */
export function applyStepChanges(
  existing: readonly StepState[],
  changes: readonly StepChange[],
  pipeline: readonly Id[],
): { stepStates: StepState[]; entered?: StepState } {
  const byStep = new Map(existing.map((state) => [state.stepId, { ...state }]));
  const changed = new Set<StepState>();
  for (const { stepId, status, note } of changes) {
    const state = byStep.get(stepId) ?? { stepId, status: "unset", current: false, note: null };
    byStep.set(stepId, state);
    if (note !== undefined) state.note = note;
    if (status === undefined || status === state.status) continue;
    state.status = status;
    changed.add(state);
  }
  const stepStates = [...byStep.values()];
  const entered = [...changed].findLast(({ status }) => status === "pending");
  if (entered) {
    entered.activatedAt = null;
    for (const state of stepStates) if (state !== entered && state.status === "pending") state.status = "unset";
  }

  const current = entered ?? currentOf(stepStates, changed, pipeline);
  for (const state of stepStates) state.current = state === current;
  return { stepStates, ...(entered && { entered }) };
}

/** Returns the current step after changes by which the candidate has not entered a step. */
function currentOf(stepStates: StepState[], changed: ReadonlySet<StepState>, pipeline: readonly Id[]): StepState | undefined {
  const previous = stepStates.find(({ current }) => current) ?? stepStates[0];
  if (!previous) return undefined;
  const inOrder = pipeline.flatMap((stepId) => stepStates.find((state) => state.stepId === stepId) ?? []);
  const hasStatus = ({ status }: StepState) => status !== "unset";
  const isUndone = changed.has(previous) && !hasStatus(previous);
  if (isUndone) return inOrder.findLast(hasStatus) ?? previous;
  if (stepStates.some(({ status }) => status === "pending")) return previous;
  // A later step that was passed or rejected without being entered becomes the current one.
  const laterSteps = inOrder.slice(inOrder.indexOf(previous) + 1);
  return laterSteps.findLast((state) => changed.has(state) && hasStatus(state)) ?? previous;
}
