import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepChange } from "../../hirings.ts";
import { stepsOf, type HiringStep } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";

/** The candidate's current step, with only those properties that cards on the board have too. */
export type CurrentStep = Pick<HiringStep, "status" | "step">;

/** Possible results of the current step. */
const stepResults = ["success", "reject", "unset"] as const satisfies HiringStepStatus[];

/** Returns the possible results of the current step if it is still pending. Only the first step cannot be left without a result. */
export function possibleResults(hiring: HiringEntry, current?: CurrentStep) {
  if (current?.status !== "pending" || current.step?.type !== "process") return [];
  const [first] = stepsOf(hiring);
  const isFirstStep = first?.step.id === current.step.id;
  return isFirstStep ? stepResults.filter((result) => result !== "unset") : stepResults;
}

/** Returns the changes for the final step and, if it is still pending, the current one. Leaving another final step resets it. */
export function finishChanges(
  { stepId, status, note }: { stepId: Id; status: HiringStepStatus | ""; note: string },
  current?: CurrentStep,
): StepChange[] {
  const isAtOtherFinalStep = current?.status === "pending" && current.step?.type !== "process" && current.step?.id !== stepId;
  const result = status || (isAtOtherFinalStep && "unset");
  return [
    // an empty note would delete an earlier one
    { stepId, status: "pending", ordering: 0, ...(note.trim() && { note }) },
    ...(current?.step && result ? [{ stepId: current.step.id, status: result }] : []),
  ];
}
