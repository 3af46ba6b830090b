import { addDays, dayOfMonth, partsOf, weekdayOf } from "./calendarDays.ts";

export const periodMetrics = ["yearly", "monthly", "weekly", "daily"] as const;
export type PeriodMetric = (typeof periodMetrics)[number];

/** Beyond the year 9999 days are written otherwise. */
const most = 1000;

/** Something that comes round: so many days, weeks, months or years after the last time, on the day that is named. */
export type Period = {
  metric: PeriodMetric;
  range: number | null;
  /** A weekday from "0", Monday, a day of the month, or "MM-dd". */
  detail: string | null;
  fromHireDate: boolean;
};

/** Whether there is such a day in the period: a weekday from "0", Monday, a day of the month, or "MM-dd". */
export function isPeriodDay(metric: PeriodMetric, day: string): boolean {
  if (metric === "weekly") return /^[0-6]$/.test(day);
  if (metric === "monthly") return /^([1-9]|[12]\d|3[01])$/.test(day);
  // in a leap year, so that those who were hired on 29 February have their day
  const date = new Date(`2024-${day}T00:00:00Z`);
  return metric === "yearly" && !Number.isNaN(date.getTime()) && date.toISOString().slice(5, 10) === day;
}

/** The anchor is the day of hiring, or of the assignment, which names the day where the period does not. */
export function nextPeriodDay({ metric, range, detail, fromHireDate }: Period, last: string, anchor: string): string {
  const count = Math.min(range || 1, most);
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
