import { addDays, addMonths, dayOfMonth, partsOf, weekdayOf } from "#common/calendarDays.ts";
import type { AnalyticsFrequency } from "#common/records/analyticSchedule.ts";
import { fromLocalTime, toLocalTime } from "#common/wallTime.ts";
import { isDaySet, type PeriodDay } from "#kit/form/periodDay.ts";

/** On which day they come until somebody says otherwise. */
export const firstDetails: Record<AnalyticsFrequency, PeriodDay> = {
  daily: null,
  weekly: "0",
  monthly: "1",
  yearly: { day: "1", month: "1" },
};

/** The day in the month, or the year, of another one. A month that lacks it has it on its last day. */
function dayNear(day: string, metric: AnalyticsFrequency, details: PeriodDay): string {
  const [year, month] = partsOf(day);
  if (metric === "monthly") return dayOfMonth(year, month, Number(details));
  const { day: date, month: ofYear } = (details ?? {}) as { day?: string; month?: string };
  return dayOfMonth(year, Number(ofYear), Number(date));
}

/** Whether reports may come on a day. */
export function isReportDay(day: string, metric: AnalyticsFrequency, details: PeriodDay): boolean {
  if (metric === "daily" || !isDaySet(details)) return true;
  return metric === "weekly" ? weekdayOf(day) === Number(details) : dayNear(day, metric, details) === day;
}

/** The first such day: today for daily reports, else the next one after it. */
export function nextReportDay(today: string, metric: AnalyticsFrequency, details: PeriodDay): string {
  if (metric === "daily" || !isDaySet(details)) return today;
  if (metric === "weekly") return addDays(today, ((Number(details) - weekdayOf(today) + 6) % 7) + 1);
  const now = dayNear(today, metric, details);
  if (now > today) return now;
  // from the first of a month none is skipped
  const [year, month] = partsOf(today);
  return dayNear(addMonths(dayOfMonth(year, month, 1), metric === "monthly" ? 1 : 12), metric, details);
}

/** The moment at which the clocks of a zone show on that day what they show now. */
export const momentOn = (day: string, zone: string, now = Date.now()) =>
  new Date(fromLocalTime(Date.parse(day) + (toLocalTime(now, zone) % 86_400_000), zone)).toISOString();
