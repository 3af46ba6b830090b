import type { Id } from "#common/api.ts";
import { candidatesStep, type CandidatesVacancy, type HiringStepStatus } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { readValue } from "#common/values.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Row } from "../../../engine/data/table.ts";
import { broken, invalid } from "../../../engine/refusal.ts";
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
  if (!Array.isArray(sent)) throw invalid({ steps: "list" });
  const rows = sent.map(rowOf).filter(({ stepId }) => stepId);
  if (!rows.every(({ stepId }) => typeof stepId === "string" && store.get(step, stepId))) throw invalid({ steps: "unknown" });
  return rows
    .filter(({ stepId }, place) => !rows.slice(place + 1).some((later) => later.stepId === stepId))
    .map(({ stepId, status, current, ...row }) => {
      const entry: Row = { stepId, ...row, status: current === true || (isNew && !status) ? "pending" : status || undefined };
      const read = (["stepId", "status", "note", "ordering"] as const).flatMap((property) => {
        if (entry[property] === undefined) return [];
        const { value, fault } = { value: undefined, ...readValue(candidatesStep.fields[property], entry[property]) };
        if (fault) throw invalid({ steps: [fault] });
        return property === "ordering" && value === null ? [] : [[property, value]];
      });
      return Object.fromEntries(read) as StepEntry;
    });
}

const moved = {
  en: "Somebody has moved the candidate meanwhile. The step is “{step}” now",
  ua: "Кандидата тим часом перемістили. Тепер його етап – «{step}»",
  ru: "Кандидата тем временем переместили. Теперь его этап – «{step}»",
};
const turned = {
  en: "Somebody has decided on the step “{step}” meanwhile",
  ua: "Щодо етапу «{step}» тим часом уже вирішили інакше",
  ru: "По этапу «{step}» тем временем уже решили иначе",
};
const archived = {
  en: "Somebody has archived this hiring meanwhile",
  ua: "Цей найм тим часом архівували",
  ru: "Этот найм тем временем отправили в архив",
};
const resumed = {
  en: "Somebody has resumed this hiring meanwhile",
  ua: "Цей найм тим часом відновили",
  ru: "Этот найм тем временем возобновили",
};

/** Throws if the candidate was moved meanwhile, unless the target is the same. */
export function checkStart(store: Store, { id, status }: CandidatesVacancy, from: unknown, sent: unknown): void {
  if (!isRow(from)) return;
  if (from.status !== status) throw broken(status === "archived" ? archived : resumed);
  const current = store.find(candidatesStep, "candidateVacancyId = ? AND current", id)[0];
  if (!current || (from.stepId === current.stepId && from.stepStatus === current.status)) return;
  const isThere = readEntries(store, sent, false).some((entry) => entry.stepId === current.stepId && entry.status === current.status);
  if (isThere) return;
  throw broken(from.stepId === current.stepId ? turned : moved, { step: store.get(step, current.stepId)!.name });
}

/**
 * Returns the candidate's steps after all changes, and the entered one. `pipeline` contains the vacancy's steps in order; hirings can
 * include others.
 */
export function follow(
  present: readonly HiringPosition[],
  entries: readonly StepEntry[],
  pipeline: readonly Id[],
): { stands: HiringPosition[]; entered?: HiringPosition } {
  const byStep = new Map(present.map((stand) => [stand.stepId, { ...stand }]));
  const turned = new Set<HiringPosition>();
  for (const { stepId, status, note } of entries) {
    const stand = byStep.get(stepId) ?? { stepId, status: "unset", current: false, note: null };
    byStep.set(stepId, stand);
    if (note !== undefined) stand.note = note;
    if (status === undefined || status === stand.status) continue;
    stand.status = status;
    turned.add(stand);
  }
  const stands = [...byStep.values()];
  const entered = [...turned].findLast(({ status }) => status === "pending");
  if (entered) entered.activatedAt = null;
  if (entered) for (const stand of stands) if (stand !== entered && stand.status === "pending") stand.status = "unset";

  const current = entered ?? currentOf(stands, turned, pipeline);
  for (const stand of stands) stand.current = stand === current;
  return { stands, ...(entered && { entered }) };
}

/** Returns the current step of a candidate who has not entered another one. */
function currentOf(stands: HiringPosition[], turned: ReadonlySet<HiringPosition>, pipeline: readonly Id[]): HiringPosition | undefined {
  const before = stands.find(({ current }) => current) ?? stands[0];
  if (!before) return undefined;
  const inOrder = pipeline.flatMap((stepId) => stands.find((stand) => stand.stepId === stepId) ?? []);
  const isSet = ({ status }: HiringPosition) => status !== "unset";
  if (before.status === "unset" && turned.has(before)) return inOrder.findLast(isSet) ?? before;
  if (stands.some(({ status }) => status === "pending")) return before;
  return inOrder.slice(inOrder.indexOf(before) + 1).findLast((stand) => turned.has(stand) && isSet(stand)) ?? before;
}
