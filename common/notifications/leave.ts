import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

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

const told = ({ leaveType, from, to, name }: LeaveNotification) => [leaveType, { days: [from, to] as const }, name];
const leadsTo = ({ leaveRequestId }: LeaveNotification) => `/leave/${leaveRequestId}`;
const message = () => "on";

export const leaveApproved = declareNotification<LeaveNotification>("leave:request.notification.approve", {
  words: "leave:notices.approve",
  leadsTo,
  tells: told,
  message,
});

export const leaveRejected = declareNotification<LeaveNotification>("leave:request.notification.reject", {
  words: "leave:notices.reject",
  leadsTo,
  tells: told,
  message,
});

/** Sent to the approvers of a leave request. */
export const leaveApprovalRequested = declareNotification<LeaveNotification>("leave:request.notification.responsible", {
  words: "leave:notices.responsible",
  leadsTo,
  tells: (data) => [data.userName, ...told(data)],
  message,
});
