import type { Id } from "#common/api.ts";
import type { LeaveRequestEntry } from "../store.ts";

export type Step = NonNullable<LeaveRequestEntry["responsibleUsers"]>[number];
type Request = Pick<LeaveRequestEntry, "status" | "responsibleUsers">;

type Viewer = { id: Id | null; canForOthers: boolean };

/** Whether a request waits for somebody. What has nobody waits for all who may decide for others. */
export const isPendingApprover = ({ id, canForOthers }: Viewer, { status, responsibleUsers }: Request): boolean =>
  status === "pending" &&
  !!responsibleUsers?.some((step) => step.status === "pending" && (step.responsibleUserId ? step.responsibleUserId === id : canForOthers));

/** Somebody is missing among those who decide; what has come as a part of other records does not tell. */
export const lacksApprovers = ({ status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers?.some((step) => !step.responsibleUserId && step.status === "pending");

/** In their order. Once a request is settled, those on which nobody has decided only count where there are no others. */
export function shownSteps({ status, responsibleUsers }: Request): Step[] {
  const steps = (responsibleUsers ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));
  const shown = steps.filter((step) => status === "pending" || step.responsibleUserId || step.status !== "pending");
  return shown.length > 0 ? shown : steps;
}

/** Whether somebody may decide at a step. */
export function canDecide(step: Step, request: Request, { id, canForOthers }: Viewer): boolean {
  if (request.status === "canceled" || request.status === "rejected") return false;
  if (request.responsibleUsers?.some((other) => other.status === "rejected" && other.id !== step.id)) return false;
  return (step.responsibleUserId === id || canForOthers) && !needsGeneralDecision(request);
}

/** Nobody at all was found to decide, so that whoever may for others decides at once. */
export const needsGeneralDecision = (request: Request): boolean =>
  request.status === "pending" && shownSteps(request).every((step) => !step.responsibleUserId);
