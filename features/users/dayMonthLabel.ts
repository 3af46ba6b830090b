import { addDays } from "#common/calendarDays.ts";

/**
 * Returns "today" or "tomorrow" if the birthday or anniversary is on that day, or else the value itself. Only the calendar date counts,
 * regardless of the time zone.
 */
export function dayMonthLabel(value: string, today: string): string {
  const monthAndDay = value.slice(5, 10);
  if (monthAndDay === today.slice(5)) return "today";
  return monthAndDay === addDays(today, 1).slice(5) ? "tomorrow" : value;
}
