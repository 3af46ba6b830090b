import { addDays, addMonths, dayOfMonth, partsOf, weekdayOf } from "./calendarDays.ts";

export const periodMetrics = ["yearly", "monthly", "weekly", "daily"] as const;
export type PeriodMetric = (typeof periodMetrics)[number];

/** Maximum for `range`, so that results stay before the year 10000, in which the day format changes. */
const maxCount = 1000;

/** Recurring period: every `range` days, weeks, months or years, on the given day. */
export type Period = {
  metric: PeriodMetric;
  range: number | null;
  /** Weekday ("0" is Monday), day of the month, or "MM-dd". */
  detail: string | null;
  /** Whether the day of the hire date replaces `detail`. */
  fromHireDate: boolean;
};

/** Checks whether a day is valid for the period's unit: a weekday ("0" is Monday), a day of the month, or "MM-dd". */
export function isPeriodDay(metric: PeriodMetric, day: string): boolean {
  if (metric === "weekly") return /^[0-6]$/.test(day);
  if (metric === "monthly") return /^([1-9]|[12]\d|3[01])$/.test(day);
  // Uses a leap year, so that 29 February is valid.
  const date = new Date(`2024-${day}T00:00:00Z`);
  return metric === "yearly" && !Number.isNaN(date.getTime()) && date.toISOString().slice(5, 10) === day;
}

/**
 * Returns the next day of the period after `last`, always in a later week, month or year, even if the period's day in the current one is
 * still ahead. `anchor` is the hire or assignment date; it supplies the day if the period has none.
 */
export function nextPeriodDay({ metric, range, detail, fromHireDate }: Period, last: string, anchor: string): string {
  const count = Math.min(range || 1, maxCount);
  const [year, month] = partsOf(last);
  const [, anchorMonth, anchorDate] = partsOf(anchor);
  // Only monthly and yearly periods can start on the day of the hire date.
  const fixedDay = fromHireDate ? null : detail;
  switch (metric) {
    case "daily":
      return addDays(last, count);
    case "weekly":
      return addDays(last, 7 * count - weekdayOf(last) + Number(detail ?? weekdayOf(anchor)));
    case "monthly":
      return dayOfMonth(year, month + count, fixedDay ? Number(fixedDay) : anchorDate);
    case "yearly": {
      const [nextMonth, nextDate] = fixedDay ? (fixedDay.split("-").map(Number) as [number, number]) : [anchorMonth, anchorDate];
      return dayOfMonth(year + count, nextMonth, nextDate);
    }
  }
}

/** Checks whether a period has a date in each year. */
export const isEveryYear = (period?: Period) => period?.metric === "yearly" && (period.range || 1) === 1;

/** Returns the date of a period that is later in the same year, if it has one in each year. `nextPeriodDay` skips it. */
export function laterInYear(period: Period, day: string, anchor: string): string | undefined {
  const dateInSameYear = nextPeriodDay(period, addMonths(day, -12), anchor);
  return isEveryYear(period) && dateInSameYear > day ? dateInSameYear : undefined;
}
