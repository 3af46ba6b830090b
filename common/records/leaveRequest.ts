import { choice, day, declareRecord, flag, link, number, owned, text, type RecordOf } from "../record.ts";

export const leaveRequestStatuses = ["pending", "approved", "rejected", "canceled"] as const;
export type LeaveRequestStatus = (typeof leaveRequestStatuses)[number];

const status = choice(leaveRequestStatuses, { required: true, default: "pending" });

/** Leave request. */
export const leaveRequest = declareRecord(
  "leaveRequest",
  {
    userId: link("user", { required: true }),
    policyId: link("leavePolicy", { required: true }),
    /** Balance that the days are deducted from. */
    accrualId: link("leavePolicyAssign"),
    status,
    startDate: day({ required: true }),
    endDate: day({ required: true }),
    daysCount: number({ required: true, default: 0, min: 0 }),
    /** Requested part of a single day: a fraction below 1, otherwise hours. */
    value: number({ min: 0 }),
    note: text({ max: 5000 }),
    /** Submitted despite broken rules. */
    hasRuleViolations: flag(),
  },
  { responsibleUsers: owned("leaveResponsibleUser", "requestId", "ordering") },
);

/** Approver of a request. `responsibleUserId` is null if the approval step found nobody, or if the approver has left. */
export const leaveResponsibleUser = declareRecord("leaveResponsibleUser", {
  requestId: link("leaveRequest", { required: true }),
  responsibleUserId: link("user"),
  /** The original approver, if they left or were blocked before deciding. */
  formerUserId: link("user"),
  status,
  ordering: number({ integer: true }),
  /** Person who made the decision. */
  setStatusUserId: link("user"),
});

export type LeaveRequest = RecordOf<typeof leaveRequest>;
