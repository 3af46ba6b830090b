import type { PaletteColor } from "#common/kinds.ts";
import type { HiringState, HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** Somebody who stands on a closing step has reached an end, good or bad. */
const standing: Record<StepType, PaletteColor> = { process: "amber", successful: "lime", rejected: "red", withdrawn: "red" };

export function stepColor(status: HiringStepStatus, type: StepType): PaletteColor {
  if (status === "pending") return standing[type];
  return status === "success" ? "sky" : status === "reject" ? "rose" : "gray";
}

/** How a candidate stands on one step. */
export type HiringStep = NonNullable<HiringEntry["linkedSteps"]>[number];

/** Where the candidate stands. */
export const currentStepOf = ({ linkedSteps }: Pick<HiringEntry, "linkedSteps">) => linkedSteps?.find(({ current }) => current);

/** Where a move begins. The service refuses it once others have moved the candidate on. */
export const startOf = ({ status }: Pick<HiringEntry, "status">, current?: Pick<HiringStep, "step" | "status">): HiringState | undefined =>
  current?.step ? { status, stepId: current.step.id, stepStatus: current.status } : undefined;

/**
 * The way through the vacancy, from its first step to its last, with how the candidate stands on each. A hiring may also end
 * on a step that the vacancy does not have; it comes last.
 */
export function stepsOf(hiring: HiringEntry) {
  const { vacancy, linkedSteps } = hiring;
  const way = (vacancy?.vacancySteps ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));
  const reached = currentStepOf(hiring)?.step;
  const stage = (step: typeof reached, vacancyStep?: (typeof way)[number]) => {
    if (!step) return [];
    const own = linkedSteps?.find((linked) => linked.step?.id === step.id);
    return [{ step, vacancyStep, own, color: stepColor(own?.status ?? "unset", step.type) }];
  };
  const isBeside = !way.some(({ step }) => step?.id === reached?.id);
  return [...way.flatMap((vacancyStep) => stage(vacancyStep.step, vacancyStep)), ...(isBeside ? stage(reached) : [])];
}
/** A step of the way, and how the candidate stands on it. */
export type Stage = ReturnType<typeof stepsOf>[number];

/** The ways in which a hiring for this vacancy can end. */
export const closingStepsOf = (hiring: HiringEntry) =>
  stepsOf(hiring).flatMap(({ step, vacancyStep }) => (vacancyStep && step.type !== "process" ? [step] : []));

/** The hirings that go on, the newest first. One whose vacancy is gone leads nowhere. */
export const activeHirings = ({ linkedVacancies }: Pick<CandidateEntry, "linkedVacancies">) =>
  (linkedVacancies ?? [])
    .filter(({ status, vacancy }) => status === "active" && vacancy)
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
