import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { HiringValues, StepChange } from "../../hirings.ts";
import type { HiringEntry } from "../../store.ts";
import { stepsOf } from "../../steps/steps.ts";

export type HiringStep = NonNullable<HiringEntry["linkedSteps"]>[number];
/** What is known of the step on which a candidate stands, also from a card of the board. */
export type CurrentStep = Pick<HiringStep, "status" | "step">;

/** Where the candidate of a hiring stands. */
export const currentStepOf = ({ linkedSteps }: HiringEntry) => linkedSteps?.find(({ current }) => current);

/** How the step ends on which a candidate still stands, for the first one of a vacancy and for the others. */
const endings = ["success", "reject", "unset"] as const satisfies HiringStepStatus[];

/** The ways out of the current step, if it is still under way. Nobody can be sent back behind the first step. */
export function endingsOf(hiring: HiringEntry, current?: CurrentStep) {
  if (current?.status !== "pending" || current.step?.type !== "process") return [];
  const [first] = stepsOf(hiring);
  return first?.step.id === current.step.id ? endings.slice(0, 2) : endings;
}

export type FinishFormValues = { stepId: Id; status: HiringStepStatus | ""; note: string };
/** What ends a hiring, as it is sent; the closing step stands first. */
export type FinishValues = Required<Pick<HiringValues, "steps">> & Pick<HiringValues, "automationParams">;

/** One final step takes the place of another; a step that has ended already stays as it is. */
export function finishEntries({ stepId, status, note }: FinishFormValues, current?: CurrentStep): StepChange[] {
  const left = current?.status === "pending" && current.step?.type !== "process" ? "unset" : status;
  return [
    // an empty note would wipe the one from the last time
    { stepId, status: "pending", ...(note.trim() && { note }) },
    ...(current?.step && left ? [{ stepId: current.step.id, status: left }] : []),
  ];
}
