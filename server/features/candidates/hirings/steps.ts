import type { Id } from "#common/api.ts";
import { candidatesStep, type CandidatesVacancy, type HiringStepStatus } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { readValue } from "#common/values.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row } from "../../../engine/data/table.ts";
import { unprocessable, invalidFields } from "../../../engine/httpError.ts";
import { isRow, rowOf } from "../../../engine/rows.ts";

/** Change of a single step in a request. */
export type StepEntry = { stepId: Id; status?: HiringStepStatus; note?: string | null; ordering?: number };

/** Candidate's state on a step. */
export type HiringPosition = {
  id?: Id;
  stepId: Id;
  status: HiringStepStatus;
  current: boolean;
  note: string | null;
  /** When the step was entered; null for a new one. */
  activatedAt?: string | null;
};

/** Reads the steps of a request. New hirings start on the given one. */
export function readEntries(store: Store, sent: unknown, isNew: boolean): StepEntry[] {
  if (!Array.isArray(sent)) throw invalidFields({ steps: "list" });
  const rows = sent.map(rowOf).filter(({ stepId }) => stepId);
  if (!rows.every(({ stepId }) => typeof stepId === "string" && store.get(step, stepId))) throw invalidFields({ steps: "unknown" });
  return rows
    .filter(({ stepId }, index) => !rows.slice(index + 1).some((later) => later.stepId === stepId))
    .map(({ stepId, status, current, ...row }) => {
      const entry: Row = { stepId, ...row, status: current === true || (isNew && !status) ? "pending" : status || undefined };
      const values = (["stepId", "status", "note", "ordering"] as const).flatMap((property) => {
        if (entry[property] === undefined) return [];
        const { value, error } = { value: undefined, ...readValue(candidatesStep.fields[property], entry[property]) };
        if (error) throw invalidFields({ steps: [error] });
        return property === "ordering" && value === null ? [] : [[property, value]];
      });
      return Object.fromEntries(values) as StepEntry;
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

/** Throws if the candidate was moved meanwhile, unless the target is the same. */
export function checkUnmoved(store: Store, { id, status }: CandidatesVacancy, from: unknown, sent: unknown): void {
  if (!isRow(from)) return;
  if (from.status !== status) throw unprocessable(status === "archived" ? archivedText : resumedText);
  const current = store.find(candidatesStep, "candidateVacancyId = ? AND current", id)[0];
  if (!current || (from.stepId === current.stepId && from.stepStatus === current.status)) return;
  const hasSameTarget = readEntries(store, sent, false).some((entry) => entry.stepId === current.stepId && entry.status === current.status);
  if (hasSameTarget) return;
  throw unprocessable(from.stepId === current.stepId ? decidedText : movedText, { step: store.get(step, current.stepId)!.name });
}

/**
 * Returns the candidate's steps after all changes, and the entered one. `pipeline` contains the vacancy's steps in order; hirings can
 * include others.
 */
export function applyEntries(
  existing: readonly HiringPosition[],
  entries: readonly StepEntry[],
  pipeline: readonly Id[],
): { positions: HiringPosition[]; entered?: HiringPosition } {
  const byStep = new Map(existing.map((position) => [position.stepId, { ...position }]));
  const changed = new Set<HiringPosition>();
  for (const { stepId, status, note } of entries) {
    const position = byStep.get(stepId) ?? { stepId, status: "unset", current: false, note: null };
    byStep.set(stepId, position);
    if (note !== undefined) position.note = note;
    if (status === undefined || status === position.status) continue;
    position.status = status;
    changed.add(position);
  }
  const positions = [...byStep.values()];
  const entered = [...changed].findLast(({ status }) => status === "pending");
  if (entered) entered.activatedAt = null;
  if (entered) for (const position of positions) if (position !== entered && position.status === "pending") position.status = "unset";

  const current = entered ?? currentOf(positions, changed, pipeline);
  for (const position of positions) position.current = position === current;
  return { positions, ...(entered && { entered }) };
}

/** Returns the current step of a candidate who has not entered another one. */
function currentOf(positions: HiringPosition[], changed: ReadonlySet<HiringPosition>, pipeline: readonly Id[]): HiringPosition | undefined {
  const before = positions.find(({ current }) => current) ?? positions[0];
  if (!before) return undefined;
  const inOrder = pipeline.flatMap((stepId) => positions.find((position) => position.stepId === stepId) ?? []);
  const isSet = ({ status }: HiringPosition) => status !== "unset";
  if (before.status === "unset" && changed.has(before)) return inOrder.findLast(isSet) ?? before;
  if (positions.some(({ status }) => status === "pending")) return before;
  return inOrder.slice(inOrder.indexOf(before) + 1).findLast((position) => changed.has(position) && isSet(position)) ?? before;
}
