import type { CalendarItem } from "./items.ts";

/** How the user's language writes what a calendar tells. */
export type Write = {
  /** "Monday, 4 May 2027" */
  day: (day: string) => string;
  /** "09:30", of "yyyy-MM-dd HH:mm". */
  time: (time: string) => string;
};

export type GridProps = {
  items: CalendarItem[];
  /** Some day of what is shown. */
  day: string;
  today: string;
  /** From Monday on. */
  dayNames: { long: string; short: string }[];
  write: Write;
  /** Shows all that stands on a day. */
  onMore: (day: string) => void;
};
