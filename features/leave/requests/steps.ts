import type { Id } from "#common/api.ts";
import type { LeaveRequestEntry } from "../store.ts";

export type Step = NonNullable<LeaveRequestEntry["responsibleUsers"]>[number];
type Request = Pick<LeaveRequestEntry, "status" | "responsibleUsers">;

type Viewer = { id: Id | null; canDecideForOthers: boolean };

/** Checks whether a step waits for the user. Steps without an approver wait for everybody who may decide for others. */
const isPendingFor = ({ id, canDecideForOthers }: Viewer, { status, responsibleUserId }: Step): boolean =>
  status === "pending" && (responsibleUserId ? responsibleUserId === id : canDecideForOthers);

/** Checks whether a request waits for the user. */
export const isPendingApprover = (viewer: Viewer, { status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers?.some((step) => isPendingFor(viewer, step));

/** Returns the step that is expanded at first: one that waits for the user, or else their own, or else one that is still pending. */
export function initiallyOpenStep(steps: readonly Step[], viewer: Viewer): Step | undefined {
  const isOwn = ({ responsibleUserId }: Step) => responsibleUserId === viewer.id;
  const pending = steps.filter((step) => isPendingFor(viewer, step));
  return pending.find(isOwn) ?? pending[0] ?? steps.find(isOwn) ?? steps.find(({ status }) => status === "pending") ?? steps[0];
}

/** Checks whether a pending step has no approver. Returns false if the request was loaded without its steps. */
export const lacksApprovers = ({ status, responsibleUsers }: Request): boolean =>
  status === "pending" && !!responsibleUsers?.some((step) => !step.responsibleUserId && step.status === "pending");

/** Checks whether a step without an approver was still pending when the other steps decided on the request. */
export const wasSkipped = (step: Step, { status }: Pick<Request, "status">): boolean =>
  status !== "pending" && !step.responsibleUserId && step.status === "pending";

/** Returns the steps in order. Skipped steps are shown only if there are no others. */
export function shownSteps(request: Request): Step[] {
  const steps = (request.responsibleUsers ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));
  const shown = steps.filter((step) => !wasSkipped(step, request));
  return shown.length > 0 ? shown : steps;
}

/** Checks whether the user can decide on a step, or change their decision. */
export function canDecide(step: Step, request: Request, { id, canDecideForOthers }: Viewer): boolean {
  if (request.status === "canceled" || request.status === "rejected") return false;
  const isRejectedByOther = request.responsibleUsers?.some((other) => other.status === "rejected" && other.id !== step.id);
  if (isRejectedByOther) return false;
  return (step.responsibleUserId === id || canDecideForOthers) && !needsGeneralDecision(request);
}

/** Checks whether no approver was found at all: users who may decide for others then decide for the whole request. */
export const needsGeneralDecision = (request: Request): boolean =>
  request.status === "pending" && shownSteps(request).every((step) => !step.responsibleUserId);
