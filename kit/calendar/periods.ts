import { addDays, addMonths, dayOfMonth, partsOf, weekdayOf } from "#common/calendarDays.ts";
import type { DaySpan } from "./items.ts";

export const calendarViews = ["day", "week", "month"] as const;
export type CalendarView = (typeof calendarViews)[number];

/** Returns the days displayed around a day. Weeks start on Monday, and a month has six weeks. */
export function shownDays(view: CalendarView, day: string): DaySpan {
  if (view === "day") return { first: day, last: day };
  const from = view === "week" ? day : `${day.slice(0, 7)}-01`;
  const first = addDays(from, -weekdayOf(from));
  return { first, last: addDays(first, view === "week" ? 6 : 41) };
}

/** Returns the first and last day of the month. */
export function monthAround(day: string): DaySpan {
  const [year, month] = partsOf(day);
  // In a shorter month, 31 results in its last day.
  return { first: dayOfMonth(year, month, 1), last: dayOfMonth(year, month, 31) };
}

/** Moves a day by a number of periods. */
export function movePeriod(view: CalendarView, day: string, by: number): string {
  if (view === "month") return addMonths(day, by);
  return addDays(day, view === "week" ? 7 * by : by);
}

export function listDays({ first, last }: DaySpan): string[] {
  const days = [];
  for (let day = first; day <= last; day = addDays(day, 1)) days.push(day);
  return days;
}
