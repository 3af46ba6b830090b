import type { DateTimeOptions, DateTimeUnit } from "luxon";
import { DateTime } from "./luxon.ts";

export type DateValue = DateTime | Date | string | null | undefined;

export const MIN_YEAR = 1900;
/** No date field accepts a date outside these two. */
export const MIN_DATE = DateTime.utc(MIN_YEAR);
export const MAX_DATE = DateTime.utc(2100);

/**
 * Reads any value as a date-time; nothing means now. A text without a format is ISO 8601 and is moved to UTC
 * unless `keepZone` is set.
 */
export function toDateTime(value?: DateValue, format?: string, options?: DateTimeOptions, keepZone = false): DateTime {
  if (!value) return DateTime.now();
  if (DateTime.isDateTime(value)) return value;
  if (value instanceof Date) return DateTime.fromJSDate(value);
  if (format) return DateTime.fromFormat(value, format, options);
  const read = DateTime.fromISO(value, options);
  return keepZone ? read : read.toUTC();
}

export const toDayStart = (...args: Parameters<typeof toDateTime>) => toDateTime(...args).startOf("day");

/** Whether both fall into the same day, month or year of their calendars. */
export const isSamePeriod = (a: DateValue, b: DateValue, unit: DateTimeUnit) => toDateTime(a).hasSame(toDateTime(b), unit);

const days = (a: DateTime, b: DateTime) => a.diff(b, "days").days;

export const daysBetween = (a: DateTime, b: DateTime) => Math.round(Math.abs(days(a, b)));

/** Half a day counts as one. */
export const isLaterDay = (a: DateTime, b: DateTime) => Math.round(days(a, b)) > 0;

/** Calendar months from the first to the second, whatever their days: 31 January and 1 February are one apart. */
export const monthsBetween = (from: DateTime, to: DateTime) => (to.year - from.year) * 12 + to.month - from.month;

/** Whether a day is the first, second … or the last of its weekday in the month. */
export const weekOfMonth = (date: DateTime = DateTime.now()) => ({
  weekNumber: Math.ceil(date.day / 7),
  isLast: date.day + 7 > date.daysInMonth!,
});
