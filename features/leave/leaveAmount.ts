import type { LeaveRequest } from "#common/records/leaveRequest.ts";

/** Returns the amount of a request: hours, a part of a day, or days. */
export const leaveAmountOf = ({ value, daysCount }: Pick<LeaveRequest, "value" | "daysCount">) =>
  value && value >= 1 ? { hours: value } : { days: value || daysCount };
