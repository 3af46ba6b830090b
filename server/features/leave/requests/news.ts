/*
 * Passes on news of a leave request: to its approvers and the company's chat when it is new, to
 * its employee when it is decided, and to open pages when it has changed. `noticeAbout` turns the
 * stored request into plain data, which the notices and the chat text share. `tellApprovers` works
 * with any cause, while `tellAsked` needs a call, whose language it uses for the chat.
 */
import { daySpan } from "#common/daySpan.ts";
import { leaveApproved, leaveAsked, leaveRejected, type LeaveNotice } from "#common/notices/leave.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequest } from "#common/records/leaveRequest.ts";
import type { Call, Cause } from "../../../engine/call.ts";
import { tellChat } from "../../../engine/chat.ts";
import type { Store } from "../../../engine/data/store.ts";
import { say } from "../../../engine/messages/index.ts";
import { noticeOf } from "../../../engine/notices.ts";
import { announceUser } from "../../users/public.ts";
import { nameOfUser } from "../../people/public.ts";
import { leaveChatKeys } from "../settings.ts";
import { isApprover, mayReadRequest } from "./rights.ts";

/**
 * The check fails for a request that no longer exists, and for the employee's own request, even if
 * the employee is an approver or may decide for others.
 */
const asked = noticeOf(leaveAsked, ({ leaveRequestId }, { person, store }) => {
  const request = store.get(leaveRequest, leaveRequestId);
  return (
    !!request && request.userId !== person.id && (person.may("leaves.requests.other.approve") || isApprover(store, request.id, person))
  );
});
const decided = { approved: noticeOf(leaveApproved), rejected: noticeOf(leaveRejected) };

const asksFor = {
  en: "{name} asks for time off: {type}, {days}",
  ua: "{name}: нова заявка на відсутність, {type}, {days}",
  ru: "{name}: новая заявка на отсутствие, {type}, {days}",
};

/**
 * The keys are the language codes used here. Ukrainian has the key "ua", but its locale tag needs
 * the language code "uk".
 */
const locales = { en: "en-GB", ua: "uk-UA", ru: "ru-RU" };

/** What people are told of a request. */
export function noticeAbout(store: Store, { id, userId, policyId, startDate, endDate }: LeaveRequest): LeaveNotice {
  // The policy and its type are taken to exist; a missing one would make this throw.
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

/** Tells the other pages of those who may open a request that it is another now, and the pages of whoever is away, which show the balance. */
export function announceRequest(cause: Cause, request: LeaveRequest): void {
  const { service, tenant, page } = cause;
  const { id, userId } = request;
  const mayOpen = (person: Parameters<typeof mayReadRequest>[0]) => mayReadRequest(person, request, tenant.store);
  service.events.send(tenant, "leave:request.update", { data: { id, userId } }, mayOpen, page);
  announceUser(cause, userId);
}

/** Tells those who are to decide. Where somebody is missing among them, all hear of it who may decide for others. */
export function tellApprovers(cause: Cause, request: LeaveRequest): void {
  const { store } = cause.tenant;
  const approvers = store.find(leaveResponsibleUser, "requestId = ?", request.id).map(({ responsibleUserId }) => responsibleUserId);
  const notice = noticeAbout(store, request);
  const named = approvers.filter((id) => id !== null);
  // With the approvers A and null, one of two is named, so the notice goes to all. With A and B it
  // goes to just these two.
  if (named.length < approvers.length) asked.sendToAll(cause, notice);
  else asked.send(cause, notice, named);
}

/** Tells of a new request, the company's chat too. */
export function tellAsked(call: Call, request: LeaveRequest): void {
  tellApprovers(call, request);
  const notice = noticeAbout(call.store, request);
  const { userName: name, leaveType: type, from, to } = notice;
  tellChat(call, leaveChatKeys, () => say(call.language, asksFor, { name, type, days: daySpan(locales[call.language], from, to) }));
}

/**
 * There is no notice for a cancellation, so the type of the status admits just the keys of
 * `decided`.
 */
export const tellDecided = (call: Call, request: LeaveRequest, status: keyof typeof decided): void =>
  decided[status].send(call, noticeAbout(call.store, request), [request.userId]);
