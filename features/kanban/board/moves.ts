import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { StepChange } from "#features/candidates/public.ts";

/** The step that a card leaves, and how the candidate stands there. */
export type Left = { stepId: Id; status: HiringStepStatus; type: StepType };
/** Where the card is dropped. */
export type Target = { stepId: Id; type: StepType; ordering: number };

/** What has to be asked before a card can go there: how the step went that it leaves, or how the hiring ends. */
export function questionOf(left: Left, target: Target): "status" | "ending" | undefined {
  const isUnderWay = left.status === "pending" && left.type === "process" && left.stepId !== target.stepId;
  return isUnderWay ? (target.type === "process" ? "status" : "ending") : undefined;
}

/** What is sent for a dropped card. Whoever goes back from a closing step has not reached it after all. */
export function changesOf(left: Left, { stepId, ordering }: Target, answer?: HiringStepStatus): StepChange[] {
  if (left.stepId === stepId) return [{ stepId, ordering }];
  const status = answer ?? (left.status === "pending" ? "unset" : left.status);
  return [
    { stepId: left.stepId, status },
    { stepId, status: "pending", ordering },
  ];
}
