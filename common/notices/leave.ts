/*
 * Declares three leave notices that share one data type and the same helpers for link, lines and
 * message key, so a change to a helper reaches all three.
 */
import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

export type LeaveNotice = {
  leaveRequestId: Id;
  /** Whoever is away. */
  userName: string;
  leaveType: string;
  from: string;
  to: string;
  /** The policy. */
  name: string;
};

/**
 * `as const` keeps the days a pair; without it TypeScript would infer an array of any length.
 */
const told = ({ leaveType, from, to, name }: LeaveNotice) => [leaveType, { days: [from, to] as const }, name];
const leadsTo = ({ leaveRequestId }: LeaveNotice) => `/leave/${leaveRequestId}`;
const message = () => "on";

export const leaveApproved = declareNotice<LeaveNotice>("leave:request.notification.approve", {
  words: "leave:notices.approve",
  leadsTo,
  tells: told,
  message,
});

export const leaveRejected = declareNotice<LeaveNotice>("leave:request.notification.reject", {
  words: "leave:notices.reject",
  leadsTo,
  tells: told,
  message,
});

/** Somebody is asked to decide on a request. */
export const leaveAsked = declareNotice<LeaveNotice>("leave:request.notification.responsible", {
  words: "leave:notices.responsible",
  leadsTo,
  // Gives four lines: the absent person, then leave type, days and policy.
  tells: (data) => [data.userName, ...told(data)],
  message,
});
