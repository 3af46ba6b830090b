/*
 * Changes the status of a stored leave request, either because its employee cancels it or because
 * approvers decide on its steps. Both entry points load the request inside a transaction, check
 * the person and the sent status, and end in `changeStatus`. The request object read at the start
 * stands for the former status, so it has to be loaded before anything is written. Notifications
 * to the employee are queued to run before the commit, broadcasts after it.
 */
import type { Id } from "#common/api.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequest, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { dayOf } from "../../../engine/calendar.ts";
import type { Call } from "../../../engine/call.ts";
import { unprocessable, forbidden, invalidFields, notFound } from "../../../engine/httpError.ts";
import { setRequestStatus } from "./requestStatus.ts";
import { broadcastRequest, notifyDecided } from "./notifications.ts";

const alreadyDecidedMessages = {
  approved: { en: "This request has been approved already", ua: "Цю заявку вже погоджено", ru: "Эта заявка уже одобрена" },
  rejected: { en: "This request has been rejected already", ua: "Цю заявку вже відхилено", ru: "Эта заявка уже отклонена" },
  canceled: { en: "This request has been canceled already", ua: "Цю заявку вже скасовано", ru: "Эта заявка уже отменена" },
};

function requestOf({ store, params }: Call): LeaveRequest {
  const request = store.get(leaveRequest, params.id!);
  if (!request) throw notFound();
  return request;
}

function changeStatus(call: Call, request: LeaveRequest, status: LeaveRequestStatus): void {
  const { store, person, now } = call;
  setRequestStatus(store, request, status, { by: person.id, day: dayOf(store, now) });
  // An approval that leaves other steps open passes "pending" again, and nobody is notified of
  // that.
  if (status === request.status) return;
  if (status === "approved" || status === "rejected") store.beforeCommit(() => notifyDecided(call, request, status));
}

/** Cancels a request, which its employee can do while it is pending. Repeating it has no effect. */
export function cancel(call: Call): Id {
  return call.store.transaction(() => {
    const request = requestOf(call);
    if (request.userId !== call.person.id) throw forbidden();
    if (call.body.status !== "canceled") throw invalidFields({ status: "choice" });
    // Must precede the next check, which would otherwise answer a repeated cancellation with an
    // error.
    if (request.status === "canceled") return request.id;
    if (request.status !== "pending") throw unprocessable(alreadyDecidedMessages[request.status]);
    changeStatus(call, request, "canceled");
    call.store.afterCommit(() => broadcastRequest(call, request));
    return request.id;
  });
}

/**
 * Approves or rejects a request: on behalf of one approver, for the steps without an approver (null), or for all steps if none is given.
 * One rejection rejects the request; it is approved once all steps are.
 */
export function decide(call: Call): Id {
  const { store, person, body } = call;
  const { status, responsibleUserId } = body;
  return store.transaction(() => {
    const request = requestOf(call);
    // If the approver is null or not sent, the ids differ, so deciding for unassigned steps or for
    // all of them needs the permission.
    if (responsibleUserId !== person.id && !person.can("leaves.requests.other.approve")) throw forbidden();
    if (status !== "approved" && status !== "rejected") throw invalidFields({ status: "choice" });
    const steps = store.find(leaveResponsibleUser, "requestId = ?", request.id);
    const selectedSteps = responsibleUserId !== undefined ? steps.filter((step) => step.responsibleUserId === responsibleUserId) : steps;
    if (selectedSteps.length === 0)
      throw person.can("leaves.requests.other.approve") ? invalidFields({ responsibleUserId: "unknown" }) : forbidden();
    const changed = selectedSteps.filter((step) => step.status !== status);
    // Comes before the check of the request's status, so repeating a rejection returns normally
    // instead of failing.
    if (changed.length === 0) return request.id;
    // An approved request passes, so its approvers can still reject it.
    if (request.status === "rejected" || request.status === "canceled") throw unprocessable(alreadyDecidedMessages[request.status]);

    for (const { id } of changed) store.update(leaveResponsibleUser, id, { status, setStatusUserId: person.id });
    const changedIds = new Set(changed.map(({ id }) => id));
    // The steps were read before the update, so those just changed are left out by id. With A
    // approved and B and C pending, B's approval leaves C open and the request pending; C's
    // approval then completes it.
    const hasOpenStep = steps.some((step) => !changedIds.has(step.id) && step.status !== "approved");
    const isStillPending = status === "approved" && hasOpenStep;
    changeStatus(call, request, isStillPending ? "pending" : status);
    store.afterCommit(() => broadcastRequest(call, request));
    return request.id;
  });
}
