import { addDays, dayOfMonth, partsOf, weekdayOf } from "./calendarDays.ts";
import { longestLeavePeriod, type LeavePeriodMetric, type LeavePolicy } from "./records/leavePolicy.ts";

/** Something that comes round: so many days, weeks, months or years after the last time, on the day that is named. */
export type LeavePeriod = {
  metric: LeavePeriodMetric;
  range: number | null;
  /** A weekday from "0", Monday, a day of the month, or "MM-dd". */
  detail: string | null;
  fromHireDate: boolean;
};

export const accrualPeriodOf = (policy: LeavePolicy): LeavePeriod => ({
  metric: policy.accrualPeriodMetric,
  range: policy.accrualPeriodRange,
  detail: policy.accrualPeriodDetail,
  fromHireDate: policy.fromHireDate,
});

/** When balances are renewed; many never are. */
export const transferPeriodOf = (policy: LeavePolicy): LeavePeriod | undefined =>
  policy.transferPeriodMetric && policy.transferAction
    ? {
        metric: policy.transferPeriodMetric,
        range: policy.transferPeriodRange,
        detail: policy.transferPeriodDetail,
        fromHireDate: policy.transferFromHireDate,
      }
    : undefined;

/** The anchor is the day of hiring, or of the assignment, which names the day where the period does not. */
export function nextLeaveDate({ metric, range, detail, fromHireDate }: LeavePeriod, last: string, anchor: string): string {
  const count = Math.min(range || 1, longestLeavePeriod);
  const [year, month] = partsOf(last);
  const [, anchorMonth, anchorDate] = partsOf(anchor);
  const named = fromHireDate ? null : detail;
  switch (metric) {
    case "daily":
      return addDays(last, count);
    case "weekly":
      return addDays(last, 7 * count - weekdayOf(last) + Number(detail ?? weekdayOf(anchor)));
    case "monthly":
      return dayOfMonth(year, month + count, named ? Number(named) : anchorDate);
    case "yearly": {
      const [inMonth, date] = named ? (named.split("-").map(Number) as [number, number]) : [anchorMonth, anchorDate];
      return dayOfMonth(year + count, inMonth, date);
    }
  }
}
