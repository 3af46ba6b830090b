import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepChange } from "../../hirings.ts";
import { stepsOf, type HiringStep } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";

/** What is known of the step on which a candidate stands, also from a card of the board. */
export type CurrentStep = Pick<HiringStep, "status" | "step">;

/** How the step ends on which a candidate still stands. */
const endings = ["success", "reject", "unset"] as const satisfies HiringStepStatus[];

/** The ways out of the current step, if it is still under way. Nobody can be sent back behind the first step. */
export function endingsOf(hiring: HiringEntry, current?: CurrentStep) {
  if (current?.status !== "pending" || current.step?.type !== "process") return [];
  const [first] = stepsOf(hiring);
  return first?.step.id === current.step.id ? endings.slice(0, 2) : endings;
}

/** The closing step that is entered and, if it has not ended yet, the step that is left. */
export function finishEntries(
  { stepId, status, note }: { stepId: Id; status: HiringStepStatus | ""; note: string },
  current?: CurrentStep,
): StepChange[] {
  return [
    // an empty note would wipe the one from the last time
    { stepId, status: "pending", ...(note.trim() && { note }) },
    ...(current?.step && status ? [{ stepId: current.step.id, status }] : []),
  ];
}
