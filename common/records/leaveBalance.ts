import { choice, day, declareRecord, json, link, moment, number, text, type RecordOf } from "../record.ts";

/** Reasons for a change of a balance. "transfer" is its renewal. */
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

/** How a new policy replaces an assigned one: from the start, or with the current balance. */
export const leaveReschedulingModes = ["from_start", "from_current_state"] as const;
export type LeaveReschedulingMode = (typeof leaveReschedulingModes)[number];

const days = number({ required: true, default: 0 });

/** Balance of an employee under a policy. Only bookings change it, so it equals the sum of its history. */
export const leaveBalance = declareRecord("leavePolicyAssign", {
  userId: link("user", { required: true }),
  policyId: link("leavePolicy", { required: true }),
  daysCount: days,
  /** Assignment date, from which renewals are counted. */
  startDate: day({ required: true }),
  firstAccrualDate: day(),
  /** Amount of the first accrual; null once booked. */
  customFirstAccrual: number({ min: 0 }),
  nextAccrualDate: day(),
  /** Next and last renewal. */
  nextTransferDate: day(),
  lastTransferDate: day(),
  /** Day of the next attempt after an internal error. The due dates stay as they are until it succeeds. */
  retryDate: day(),
  /** Ended balances are kept for their history. */
  endedAt: moment(),
  /** Balance that took over the remaining days. */
  successorId: link("leavePolicyAssign"),
});

/** Booking on a balance. */
export const leaveBalanceHistory = declareRecord("leaveAccrualsHistory", {
  userId: link("user", { required: true }),
  accrualId: link("leavePolicyAssign", { required: true }),
  policyId: link("leavePolicy", { required: true }),
  /** Null for automatic bookings. */
  changedById: link("user"),
  description: choice(leaveAccrualHistoryActions, { required: true }),
  note: text({ max: 5000 }),
  prevBalance: days,
  change: days,
  balance: days,
  /** Effective date of a manual change. */
  changeDate: day(),
  request: json<{ id: string } | null>(),
});

export type LeaveAccrual = RecordOf<typeof leaveBalance>;
export type LeaveAccrualHistoryEntry = RecordOf<typeof leaveBalanceHistory>;
