import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { StepChange } from "#features/candidates/public.ts";

/** The step that a card leaves, and the candidate's status on it. */
export type Left = { stepId: Id; status: HiringStepStatus; type: StepType };
/** Where the card is dropped. */
export type Target = { stepId: Id; type: StepType; ordering: number };

/** Returns the question to ask before the move: the result of the step that is left, or how the hiring ends. */
export function questionOf(left: Left, target: Target): "status" | "ending" | undefined {
  const isUnderWay = left.status === "pending" && left.type === "process" && left.stepId !== target.stepId;
  return isUnderWay ? (target.type === "process" ? "status" : "ending") : undefined;
}

/** Returns the changes of steps for a dropped card. Moving back from a final step undoes it. */
export function changesOf(left: Left, { stepId, ordering }: Target, answer?: HiringStepStatus): StepChange[] {
  if (left.stepId === stepId) return [{ stepId, ordering }];
  const status = answer ?? (left.status === "pending" ? "unset" : left.status);
  return [
    { stepId: left.stepId, status },
    { stepId, status: "pending", ordering },
  ];
}
