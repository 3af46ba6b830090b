import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

export type LeaveNotification = {
  leaveRequestId: Id;
  /** Whoever is away. */
  userName: string;
  leaveType: string;
  from: string;
  to: string;
  /** The policy. */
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

/** Somebody is asked to decide on a request. */
export const leaveApprovalRequested = declareNotification<LeaveNotification>("leave:request.notification.responsible", {
  words: "leave:notices.responsible",
  leadsTo,
  tells: (data) => [data.userName, ...told(data)],
  message,
});
