import type { Id } from "#common/api.ts";
import type { LeaveRequestEntry } from "../store.ts";

export type Step = NonNullable<LeaveRequestEntry["responsibleUsers"]>[number];
type Request = Pick<LeaveRequestEntry, "status" | "responsibleUsers">;

/** Whether a request waits for somebody. */
export const isPendingApprover = (userId: Id | null, { status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers?.some((step) => step.responsibleUserId === userId && step.status === "pending");

/** Nobody is there who could decide; what has come as a part of other records does not tell. */
export const lacksApprovers = ({ status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers && !responsibleUsers.some((step) => step.responsibleUser);

/** In their order. Those without a person only count where nobody has one. */
export function shownSteps({ responsibleUsers }: Request): Step[] {
  const steps = (responsibleUsers ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));
  const named = steps.filter((step) => step.responsibleUser);
  return named.length > 0 ? named : steps;
}

/** Whether somebody may decide at a step. */
export function mayDecide(step: Step, request: Request, { id, mayForOthers }: { id: Id | null; mayForOthers: boolean }): boolean {
  if (request.status === "canceled" || request.status === "rejected") return false;
  if (request.responsibleUsers?.some((other) => other.status === "rejected" && other.id !== step.id)) return false;
  return (step.responsibleUserId === id || mayForOthers) && (!!step.responsibleUserId || step.status !== "pending");
}

/** Nobody was found to decide, so that whoever may for others does. */
export const needsGeneralDecision = (request: Request): boolean =>
  request.status === "pending" && shownSteps(request).every((step) => !step.responsibleUserId);
