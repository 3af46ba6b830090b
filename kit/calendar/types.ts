import type { CalendarItem } from "./items.ts";

/** Formatters for the current language. */
export type DateFormatters = {
  /** Returns "Monday, 4 May 2027". */
  day: (day: string) => string;
  /** Formats "yyyy-MM-dd HH:mm" as "09:30". */
  time: (time: string) => string;
};

export type GridProps = {
  items: CalendarItem[];
  /** A day of the displayed period. */
  day: string;
  today: string;
  /** Starting on Monday. */
  dayNames: { long: string; short: string }[];
  format: DateFormatters;
  /** Lists all entries of a day. */
  onShowDay: (day: string) => void;
};
