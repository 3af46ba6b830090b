import { addDays } from "#common/calendarDays.ts";
import type { PaletteColor } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";

/** Entry of a calendar. */
export type CalendarItem = {
  /** Unique key. */
  key: string;
  title: string;
  /** Local time, "yyyy-MM-dd HH:mm". For all-day entries, the first and the last day. */
  start: string;
  end: string;
  isAllDay: boolean;
  color: PaletteColor;
  /** Icon of an all-day entry. Entries with times have a dot instead. */
  icon?: IconComponent | undefined;
  /** Translated type, as the label of the icon. */
  typeName?: string | undefined;
  /** Part of a series. */
  isRepeated?: boolean;
  /** Hidden first when space is limited. */
  isMinor?: boolean;
  /** URL that a click opens. */
  url?: string | undefined;
};

export type DaySpan = { first: string; last: string };

/** Returns the first and last day of an entry. An end at midnight does not include the next day. */
export function daysOf({ start, end }: Pick<CalendarItem, "start" | "end">): DaySpan {
  const first = start.slice(0, 10);
  if (end <= start) return { first, last: first };
  const last = end.slice(0, 10);
  return { first, last: end.endsWith(" 00:00") ? addDays(last, -1) : last };
}

export function isOnDay(item: Pick<CalendarItem, "start" | "end">, day: string): boolean {
  const { first, last } = daysOf(item);
  return first <= day && day <= last;
}
