import type { PaletteColor } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";

/** Something that a calendar shows. */
export type CalendarItem = {
  /** Unlike that of everything else there. */
  key: string;
  title: string;
  /** "yyyy-MM-dd HH:mm", as the user's clocks show it. Of whole days the first and the last one. */
  start: string;
  end: string;
  isAllDay: boolean;
  color: PaletteColor;
  /** What kind of day it is; times have a dot. */
  icon?: IconComponent | undefined;
  /** The kind in a word. */
  about?: string | undefined;
  /** It is one of a series. */
  isRepeated?: boolean;
  /** It gives way to all others where there is no room for everything. */
  isMinor?: boolean;
  /** Where a press leads. */
  url?: string | undefined;
};

export type DaySpan = { first: string; last: string };

/** The days on which something stands. What ends at midnight takes nothing of the day that begins. */
export function daysOf({ start, end }: Pick<CalendarItem, "start" | "end">): DaySpan {
  const first = start.slice(0, 10);
  if (!end.endsWith(" 00:00") || end <= start) return { first, last: end < start ? first : end.slice(0, 10) };
  return { first, last: new Date(Date.parse(end.slice(0, 10)) - 1).toISOString().slice(0, 10) };
}

export function isOnDay(item: Pick<CalendarItem, "start" | "end">, day: string): boolean {
  const { first, last } = daysOf(item);
  return first <= day && day <= last;
}
