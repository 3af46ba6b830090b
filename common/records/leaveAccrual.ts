import { choice, day, declareRecord, json, link, moment, number, text, type RecordOf } from "../record.ts";

/** Why a balance changed. */
export const leaveAccrualHistoryActions = [
  "auto",
  "first",
  "adjustment",
  "transfer",
  "request",
  "rejected",
  "withdrawal",
  "change_policy",
  "delete",
] as const;
export type LeaveAccrualHistoryAction = (typeof leaveAccrualHistoryActions)[number];

/** How one policy takes the place of another: as if it were the first, or with the balance as it is. */
export const leaveReschedulingModes = ["from_start", "from_current_state"] as const;
export type LeaveReschedulingMode = (typeof leaveReschedulingModes)[number];

const days = number({ required: true, default: 0 });

/** How many days off somebody has left under a policy. It is changed by bookings alone, so it is the sum of its history. */
export const leavePolicyAssign = declareRecord("leavePolicyAssign", {
  userId: link("user", { required: true }),
  policyId: link("leavePolicy", { required: true }),
  daysCount: days,
  /** The day of the assignment, from which renewals are counted. */
  startDate: day({ required: true }),
  firstAccrualDate: day(),
  /** What accrues on the first date; nothing once it has. */
  customFirstAccrual: number({ min: 0 }),
  nextAccrualDate: day(),
  nextTransferDate: day(),
  lastTransferDate: day(),
  /** An ended balance stays for its history. */
  endedAt: moment(),
  /** The balance that took over the days of this one. */
  successorId: link("leavePolicyAssign"),
});

/** A change of a balance. */
export const leaveAccrualsHistory = declareRecord("leaveAccrualsHistory", {
  userId: link("user", { required: true }),
  accrualId: link("leavePolicyAssign", { required: true }),
  policyId: link("leavePolicy", { required: true }),
  /** Nobody where it changed by itself. */
  changedById: link("user"),
  description: choice(leaveAccrualHistoryActions, { required: true }),
  note: text({ max: 5000 }),
  prevBalance: days,
  change: days,
  balance: days,
  /** From when a change by hand counts. */
  changeDate: day(),
  request: json<{ id: string } | null>(),
});

export type LeaveAccrual = RecordOf<typeof leavePolicyAssign>;
export type LeaveAccrualHistoryEntry = RecordOf<typeof leaveAccrualsHistory>;
