import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

export type LeaveNotification = {
  leaveRequestId: Id;
  /** Name of the absent employee. Not every server sends this and the following properties with events. */
  userName: string;
  leaveType: string;
  from: string;
  to: string;
  /** Name of the policy. */
  name: string;
};

const leaveLines = ({ leaveType, from, to, name }: Partial<LeaveNotification>) => [
  leaveType,
  from && to && { days: [from, to] as const },
  name,
];
/** Events of some servers contain only the id. */
const messageTextsKey = ({ leaveType }: Partial<LeaveNotification>) => (leaveType ? "on" : "brief");
const linkTo = ({ leaveRequestId }: LeaveNotification) => `/leave/${leaveRequestId}`;

export const leaveApproved = declareNotification<LeaveNotification>("leave:request.notification.approve", {
  translationKey: "leave:notices.approve",
  linkTo,
  lines: leaveLines,
  messageTextsKey,
});

export const leaveRejected = declareNotification<LeaveNotification>("leave:request.notification.reject", {
  translationKey: "leave:notices.reject",
  linkTo,
  lines: leaveLines,
  messageTextsKey,
});

/** Sent to the approvers of a leave request. */
export const leaveApprovalRequested = declareNotification<LeaveNotification>("leave:request.notification.responsible", {
  translationKey: "leave:notices.responsible",
  linkTo,
  lines: (data) => [data.userName, ...leaveLines(data)],
  messageTextsKey,
});
