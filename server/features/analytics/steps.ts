import { addDays, dayOfMonth, partsOf } from "#common/calendarDays.ts";
import type { AnalyticsXRange } from "#common/records/analyticSchema.ts";

export type Days = { from: string; to: string };

/** Returns the number of days in a period. */
export const daysIn = ({ from, to }: Days) => Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000) + 1;

/** Returns the number of months in a period. A partial month is a fraction: 0.5 for 1 to 15 April. */
export const monthsIn = ({ from, to }: Days): number => monthsUntil(addDays(to, 1)) - monthsUntil(from);

/** Returns the number of months between the year 0 and the start of a day. */
function monthsUntil(day: string): number {
  const [year, month, date] = partsOf(day);
  const [, , daysInMonth] = partsOf(dayOfMonth(year, month, 31));
  return 12 * year + month - 1 + (date - 1) / daysInMonth;
}

/** Maximum number of steps, each of which is a bar of a diagram. */
export const maxSteps = 100;

/** Returns the days, months or years of a period. The first and last one can be partial. */
export function stepsOf(from: string, to: string, unit: AnalyticsXRange): { name: string; from: string; to: string }[] {
  const steps = [];
  // Stops after `maxSteps + 1`, which is enough to see that there are too many.
  for (let first = from; first <= to && steps.length <= maxSteps;) {
    const [year, month] = partsOf(first);
    const last = { days: first, months: dayOfMonth(year, month, 31), years: `${first.slice(0, 4)}-12-31` }[unit];
    steps.push({ name: first.slice(0, { days: 10, months: 7, years: 4 }[unit]), from: first, to: last < to ? last : to });
    first = addDays(last, 1);
  }
  return steps;
}
