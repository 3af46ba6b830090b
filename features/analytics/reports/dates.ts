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

/** Returns the date of the monthly or yearly report in the month or year of `day`. Short months have it on their last day. */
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

/** Returns the date of the first report: today for daily ones, else the first matching day after today. */
export function nextReportDay(today: string, metric: AnalyticsFrequency, periodDay: PeriodDay): string {
  if (metric === "daily" || !isDaySet(periodDay)) return today;
  if (metric === "weekly") {
    const daysUntil = (Number(periodDay) - weekdayOf(today) + 7) % 7;
    return addDays(today, daysUntil || 7);
  }
  const dayInThisPeriod = matchingDay(today, metric, periodDay);
  return dayInThisPeriod > today ? dayInThisPeriod : matchingDay(addMonths(today, metric === "monthly" ? 1 : 12), metric, periodDay);
}

const dayInMs = 86_400_000;

/** Returns the timestamp on a given day at which clocks in the time zone show the same time as they do now. */
export const timestampOn = (day: string, zone: string, now = Date.now()) =>
  new Date(fromLocalTime(Date.parse(day) + (toLocalTime(now, zone) % dayInMs), zone)).toISOString();
