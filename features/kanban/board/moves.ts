import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { StepChange } from "#features/candidates/public.ts";

/** The step that a card leaves, and the candidate's status on it. @internal */
export type SourceStep = { stepId: Id; status: HiringStepStatus; type: StepType };
/** Where the card is dropped. @internal */
export type TargetStep = { stepId: Id; type: StepType; ordering: number };

/** Returns what to ask before the move: how the previous step ended ("status"), or how the hiring ends ("ending"). */
export function questionOf(source: SourceStep, target: TargetStep): "status" | "ending" | undefined {
  const isInProgress = source.status === "pending" && source.type === "process";
  if (!isInProgress || source.stepId === target.stepId) return undefined;
  return target.type === "process" ? "status" : "ending";
}

/** Returns the changes of steps for a dropped card. `selectedStatus` is the user's answer, if they were asked how the previous step ended. */
export function changesOf(source: SourceStep, { stepId, ordering }: TargetStep, selectedStatus?: HiringStepStatus): StepChange[] {
  if (source.stepId === stepId) return [{ stepId, ordering }];
  // a final step, such as "Hired", is pending while the candidate is on it; leaving it resets it without a question
  const keptStatus = source.status === "pending" ? "unset" : source.status;
  return [
    { stepId: source.stepId, status: selectedStatus ?? keptStatus },
    { stepId, status: "pending", ordering },
  ];
}
