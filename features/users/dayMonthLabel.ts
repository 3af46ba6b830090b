import { addDays } from "#common/calendarDays.ts";

/**
 * Tells a birthday or an anniversary from the day on which it all began: "today", "tomorrow", or the given value.
 * A calendar day counts as it is written, whatever the zone.
 */
export function dayMonthLabel(value: string, today: string): string {
  const wanted = value.slice(5, 10);
  if (wanted === today.slice(5)) return "today";
  return wanted === addDays(today, 1).slice(5) ? "tomorrow" : value;
}
