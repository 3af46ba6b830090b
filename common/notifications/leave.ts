import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";

export type LeaveNotification = {
  leaveRequestId: Id;
  /** Name of the absent employee. */
  userName: string;
  leaveType: string;
  from: string;
  to: string;
  /** Name of the policy. */
  name: string;
};

const leaveLines = ({ leaveType, from, to, name }: LeaveNotification) => [leaveType, { days: [from, to] as const }, name];
const linkTo = ({ leaveRequestId }: LeaveNotification) => `/leave/${leaveRequestId}`;

export const leaveApproved = declareNotification<LeaveNotification>("leave:request.notification.approve", {
  translationKey: "leave:notices.approve",
  linkTo,
  lines: leaveLines,
  messageTextsKey: onScreenTexts,
});

export const leaveRejected = declareNotification<LeaveNotification>("leave:request.notification.reject", {
  translationKey: "leave:notices.reject",
  linkTo,
  lines: leaveLines,
  messageTextsKey: onScreenTexts,
});

/** Sent to the approvers of a leave request. */
export const leaveApprovalRequested = declareNotification<LeaveNotification>("leave:request.notification.responsible", {
  translationKey: "leave:notices.responsible",
  linkTo,
  lines: (data) => [data.userName, ...leaveLines(data)],
  messageTextsKey: onScreenTexts,
});
