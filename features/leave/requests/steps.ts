import type { Id } from "#common/api.ts";
import type { LeaveRequestEntry } from "../store.ts";

export type Step = NonNullable<LeaveRequestEntry["responsibleUsers"]>[number];
type Request = Pick<LeaveRequestEntry, "status" | "responsibleUsers">;

type Viewer = { id: Id | null; canForOthers: boolean };

/** Checks whether a request waits for the user. Steps without an approver wait for everybody who may decide for others. */
export const isPendingApprover = ({ id, canForOthers }: Viewer, { status, responsibleUsers }: Request): boolean =>
  status === "pending" &&
  !!responsibleUsers?.some((step) => step.status === "pending" && (step.responsibleUserId ? step.responsibleUserId === id : canForOthers));

/** Checks whether a pending step has no approver. Returns false if the request was loaded without its steps. */
export const lacksApprovers = ({ status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers?.some((step) => !step.responsibleUserId && step.status === "pending");

/** Returns the steps in order. After the final decision, undecided steps without an approver are shown only if there are no others. */
export function shownSteps({ status, responsibleUsers }: Request): Step[] {
  const steps = (responsibleUsers ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));
  const shown = steps.filter((step) => status === "pending" || step.responsibleUserId || step.status !== "pending");
  return shown.length > 0 ? shown : steps;
}

/** Checks whether the user can decide on a step, or change their decision. */
export function canDecide(step: Step, request: Request, { id, canForOthers }: Viewer): boolean {
  if (request.status === "canceled" || request.status === "rejected") return false;
  const isRejectedByOther = request.responsibleUsers?.some((other) => other.status === "rejected" && other.id !== step.id);
  if (isRejectedByOther) return false;
  return (step.responsibleUserId === id || canForOthers) && !needsGeneralDecision(request);
}

/** Checks whether no approver was found at all: users who may decide for others then decide for the whole request. */
export const needsGeneralDecision = (request: Request): boolean =>
  request.status === "pending" && shownSteps(request).every((step) => !step.responsibleUserId);
