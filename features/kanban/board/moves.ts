import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { StepChange } from "#features/candidates/public.ts";

/** The step that a card leaves, and the candidate's status on it. */
export type SourceStep = { stepId: Id; status: HiringStepStatus; type: StepType };
/** Where the card is dropped. */
export type TargetStep = { stepId: Id; type: StepType; ordering: number };

/** Returns the question to ask before the move: the result of the step that is left, or how the hiring ends. */
export function questionOf(source: SourceStep, target: TargetStep): "status" | "ending" | undefined {
  const isUnderWay = source.status === "pending" && source.type === "process" && source.stepId !== target.stepId;
  return isUnderWay ? (target.type === "process" ? "status" : "ending") : undefined;
}

/** Returns the changes of steps for a dropped card. Moving back from a final step undoes it. */
export function changesOf(source: SourceStep, { stepId, ordering }: TargetStep, selectedStatus?: HiringStepStatus): StepChange[] {
  if (source.stepId === stepId) return [{ stepId, ordering }];
  const status = selectedStatus ?? (source.status === "pending" ? "unset" : source.status);
  return [
    { stepId: source.stepId, status },
    { stepId, status: "pending", ordering },
  ];
}
