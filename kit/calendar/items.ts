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
  /** Icon of all-day entries. Others have a dot. */
  icon?: IconComponent | undefined;
  /** Type as text. */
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
  if (!end.endsWith(" 00:00") || end <= start) return { first, last: end < start ? first : end.slice(0, 10) };
  return { first, last: new Date(Date.parse(end.slice(0, 10)) - 1).toISOString().slice(0, 10) };
}

export function isOnDay(item: Pick<CalendarItem, "start" | "end">, day: string): boolean {
  const { first, last } = daysOf(item);
  return first <= day && day <= last;
}
