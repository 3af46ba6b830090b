import type { PaletteColor } from "#common/kinds.ts";
import type { HiringState, HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** Colours of the current step by its type. */
const currentStepColors: Record<StepType, PaletteColor> = { process: "amber", successful: "lime", rejected: "red", withdrawn: "red" };

export function stepColor(status: HiringStepStatus, type: StepType): PaletteColor {
  if (status === "pending") return currentStepColors[type];
  if (status === "success") return "sky";
  return status === "reject" ? "rose" : "gray";
}

/** A candidate's status on one step. */
export type HiringStep = NonNullable<HiringEntry["linkedSteps"]>[number];

/** Returns the current step. */
export const currentStepOf = ({ linkedSteps }: Pick<HiringEntry, "linkedSteps">) => linkedSteps?.find(({ current }) => current);

/**
 * Returns the step and status before a move, or undefined if the server does not compare them. Otherwise, it refuses the move if a colleague
 * has moved the candidate since.
 */
export const hiringStateOf = (
  { status }: Pick<HiringEntry, "status">,
  current?: Pick<HiringStep, "step" | "status">,
): HiringState | undefined =>
  current?.step && serverSupports("versions") ? { status, stepId: current.step.id, stepStatus: current.status } : undefined;

/**
 * Returns the vacancy's steps in order, with the candidate's status on each. The candidate's current step comes last if it is not one of the
 * vacancy's steps.
 */
export function stepsOf(hiring: HiringEntry) {
  const { vacancy, linkedSteps } = hiring;
  const pipeline = (vacancy?.vacancySteps ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));
  const currentStep = currentStepOf(hiring)?.step;
  const toStages = (step: typeof currentStep, vacancyStep?: (typeof pipeline)[number]) => {
    if (!step) return [];
    const hiringStep = linkedSteps?.find((linked) => linked.step?.id === step.id);
    return [{ step, vacancyStep, hiringStep, color: stepColor(hiringStep?.status ?? "unset", step.type) }];
  };
  const isExtra = !pipeline.some(({ step }) => step?.id === currentStep?.id);
  return [...pipeline.flatMap((vacancyStep) => toStages(vacancyStep.step, vacancyStep)), ...(isExtra ? toStages(currentStep) : [])];
}
/** A step of the vacancy, and the candidate's status on it. */
export type Stage = ReturnType<typeof stepsOf>[number];

/** Returns the possible final steps of a hiring. */
export const finalStepsOf = (hiring: HiringEntry) =>
  stepsOf(hiring).flatMap(({ step, vacancyStep }) => (vacancyStep && step.type !== "process" ? [step] : []));

/** Returns the active hirings, newest first, without those whose vacancy was deleted. */
export const activeHirings = ({ linkedVacancies }: Pick<CandidateEntry, "linkedVacancies">) =>
  (linkedVacancies ?? [])
    .filter(({ status, vacancy }) => status === "active" && vacancy)
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
