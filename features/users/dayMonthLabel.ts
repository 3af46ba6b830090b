import { nextAnniversary } from "#common/birthDays.ts";
import { addDays } from "#common/calendarDays.ts";

/**
 * Returns "today" or "tomorrow" if the birthday or anniversary is on that day, or else the value itself. Only the calendar date counts,
 * regardless of the time zone.
 */
export function dayMonthLabel(value: string, today: string): string {
  const next = nextAnniversary(value, today);
  if (next === today) return "today";
  return next === addDays(today, 1) ? "tomorrow" : value;
}
