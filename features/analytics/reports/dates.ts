import { addDays, addMonths, dayOfMonth, partsOf, weekdayOf } from "#common/calendarDays.ts";
import type { AnalyticsFrequency } from "#common/records/analyticSchedule.ts";
import { fromLocalTime, toLocalTime } from "#common/localTime.ts";
import { isDaySet, type PeriodDay } from "#kit/form/periodDay.ts";

/** Default days for each frequency. */
export const defaultPeriodDays: Record<AnalyticsFrequency, PeriodDay> = {
  daily: null,
  weekly: "0",
  monthly: "1",
  yearly: { day: "1", month: "1" },
};

/** Returns the corresponding day in the month or year of `day`. Months that lack it use their last day. */
function matchingDay(day: string, metric: AnalyticsFrequency, periodDay: PeriodDay): string {
  const [year, month] = partsOf(day);
  if (metric === "monthly") return dayOfMonth(year, month, Number(periodDay));
  const { day: date, month: monthOfYear } = (periodDay ?? {}) as { day?: string; month?: string };
  return dayOfMonth(year, Number(monthOfYear), Number(date));
}

/** Checks whether a schedule creates reports on a day. */
export function isReportDay(day: string, metric: AnalyticsFrequency, periodDay: PeriodDay): boolean {
  if (metric === "daily" || !isDaySet(periodDay)) return true;
  return metric === "weekly" ? weekdayOf(day) === Number(periodDay) : matchingDay(day, metric, periodDay) === day;
}

/** Returns the date of the first report: today for daily ones, else the next matching day. */
export function nextReportDay(today: string, metric: AnalyticsFrequency, periodDay: PeriodDay): string {
  if (metric === "daily" || !isDaySet(periodDay)) return today;
  if (metric === "weekly") return addDays(today, ((Number(periodDay) - weekdayOf(today) + 6) % 7) + 1);
  const current = matchingDay(today, metric, periodDay);
  if (current > today) return current;
  // starting from the first of a month, none is skipped
  const [year, month] = partsOf(today);
  return matchingDay(addMonths(dayOfMonth(year, month, 1), metric === "monthly" ? 1 : 12), metric, periodDay);
}

/** Returns the time on a given day at which clocks in a time zone show the same time of day as now. */
export const timestampOn = (day: string, zone: string, now = Date.now()) =>
  new Date(fromLocalTime(Date.parse(day) + (toLocalTime(now, zone) % 86_400_000), zone)).toISOString();
