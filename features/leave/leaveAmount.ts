import type { LeaveRequest } from "#common/records/leaveRequest.ts";

/** Returns the amount of a request. For a part of a day, `value` is the hours (from 1) or a fraction of the day (below 1). */
export const leaveAmountOf = ({ value, daysCount }: Pick<LeaveRequest, "value" | "daysCount">) =>
  value && value >= 1 ? { hours: value } : { days: value || daysCount };
