/*
 * Sends notifications about leave requests to people and to the chat, and update events to open
 * pages. `notificationData` reads names from the store at the time of the call, so it must run
 * while the policy and its type still exist. Who is asked to approve depends on the stored steps,
 * which therefore have to be saved before `notifyApprovers` runs. Decisions go to the employee
 * alone.
 */
import { daySpan } from "#common/daySpan.ts";
import { leaveApproved, leaveApprovalRequested, leaveRejected, type LeaveNotification } from "#common/notifications/leave.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequest } from "#common/records/leaveRequest.ts";
import type { Call, Cause } from "../../../engine/call.ts";
import { notifyChat } from "../../../engine/chat.ts";
import type { Store } from "../../../engine/data/store.ts";
import { locales, translate } from "../../../engine/messages/index.ts";
import { createNotifier } from "../../../engine/notifications.ts";
import { broadcastUser } from "../../users/public.ts";
import { nameOfUser } from "../../people/public.ts";
import { leaveChatKeys } from "../settings.ts";
import { isApprover, canReadRequest } from "./permissions.ts";

/**
 * People are excluded from their own requests first, whatever permission or step they have. The
 * request is looked up by its id, and if there is none, the result is false.
 */
const approvalNotifier = createNotifier(leaveApprovalRequested, ({ leaveRequestId }, { person, store }) => {
  const request = store.get(leaveRequest, leaveRequestId);
  return (
    !!request && request.userId !== person.id && (person.can("leaves.requests.other.approve") || isApprover(store, request.id, person))
  );
});
const decisionNotifiers = { approved: createNotifier(leaveApproved), rejected: createNotifier(leaveRejected) };

const requestText = {
  en: "{name} asks for time off: {type}, {days}",
  ua: "{name}: нова заявка на відсутність, {type}, {days}",
  ru: "{name}: новая заявка на отсутствие, {type}, {days}",
};

/** Returns the data for notifications about a request. */
export function notificationData(store: Store, { id, userId, policyId, startDate, endDate }: LeaveRequest): LeaveNotification {
  // The request refers to its leave type only through the policy, so the policy is read first.
  const policy = store.get(leavePolicy, policyId)!;
  return {
    leaveRequestId: id,
    userName: nameOfUser(store, userId),
    leaveType: store.get(leavePolicyType, policy.typeId)!.name,
    from: startDate,
    to: endDate,
    name: policy.name,
  };
}

/** Broadcasts a changed request to users who may open it, and to the employee's pages, which show the balance. */
export function broadcastRequest(cause: Cause, request: LeaveRequest): void {
  const { service, tenant, page } = cause;
  const { id, userId } = request;
  // Approvers are looked up in the store when the test runs, not taken from the request. Someone
  // who has been replaced in its steps by then no longer passes as an approver.
  const canOpen = (person: Parameters<typeof canReadRequest>[0]) => canReadRequest(person, request, tenant.store);
  service.events.send(tenant, "leave:request.update", { data: { id, userId } }, canOpen, page);
  broadcastUser(cause, userId);
}

/** Notifies the approvers. If a step has none, everybody who may approve on behalf of others is notified. */
export function notifyApprovers(cause: Cause, request: LeaveRequest): void {
  const { store } = cause.tenant;
  const approvers = store.find(leaveResponsibleUser, "requestId = ?", request.id).map(({ responsibleUserId }) => responsibleUserId);
  const notification = notificationData(store, request);
  const assigned = approvers.filter((id) => id !== null);
  // One step without an approver is enough for this: [A, null] shrinks to [A], and 1 < 2. Equal
  // lengths mean that no step lacks an approver.
  if (assigned.length < approvers.length) approvalNotifier.sendToAll(cause, notification);
  else approvalNotifier.send(cause, notification, assigned);
}

/** Notifies about a new request, also in the company's chat. */
export function notifyRequested(call: Call, request: LeaveRequest): void {
  notifyApprovers(call, request);
  const notification = notificationData(call.store, request);
  const { userName: name, leaveType: type, from, to } = notification;
  notifyChat(call, leaveChatKeys, () =>
    translate(call.language, requestText, { name, type, days: daySpan(locales[call.language], from, to) }),
  );
}

/**
 * The status picks the notifier. "canceled" has none, so the type refuses it.
 */
export const notifyDecided = (call: Call, request: LeaveRequest, status: keyof typeof decisionNotifiers): void =>
  decisionNotifiers[status].send(call, notificationData(call.store, request), [request.userId]);
