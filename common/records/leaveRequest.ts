import { choice, day, declareRecord, flag, link, number, owned, text, type RecordOf } from "../record.ts";

export const leaveRequestStatuses = ["pending", "approved", "rejected", "canceled"] as const;
export type LeaveRequestStatus = (typeof leaveRequestStatuses)[number];

const status = choice(leaveRequestStatuses, { required: true, default: "pending" });

/** Somebody asks to be away. */
export const leaveRequest = declareRecord(
  "leaveRequest",
  {
    userId: link("user", { required: true }),
    policyId: link("leavePolicy", { required: true }),
    /** The balance from which the days were taken. */
    accrualId: link("leavePolicyAssign"),
    status,
    startDate: day({ required: true }),
    endDate: day({ required: true }),
    daysCount: number({ required: true, default: 0, min: 0 }),
    /** What is asked for of a single day: below 1 a part of it, otherwise hours. */
    value: number({ min: 0 }),
    note: text({ max: 5000 }),
    /** It was made although it breaks rules. */
    hasRuleViolations: flag(),
  },
  { responsibleUsers: owned("leaveResponsibleUser", "requestId", "ordering") },
);

/** Somebody who decides on a request; nobody where a step of approval found no one. */
export const leaveResponsibleUser = declareRecord("leaveResponsibleUser", {
  requestId: link("leaveRequest", { required: true }),
  responsibleUserId: link("user"),
  /** Who was to decide and has left, or is blocked, before that. */
  formerUserId: link("user"),
  status,
  ordering: number({ integer: true }),
  /** Who decided in fact. */
  setStatusUserId: link("user"),
});

export type LeaveRequest = RecordOf<typeof leaveRequest>;
