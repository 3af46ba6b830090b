import type { DateTimeOptions, DateTimeUnit } from "luxon";
import { DateTime } from "./luxon.ts";

export type DateValue = DateTime | Date | string | null | undefined;

export const MIN_YEAR = 1900;
/** Limits of all date fields. */
export const MIN_DATE = DateTime.utc(MIN_YEAR);
export const MAX_DATE = DateTime.utc(2100);

/**
 * Converts any value to a date-time; an empty value means now. Text without a format is parsed as ISO 8601 and converted to UTC unless
 * `keepZone` is set.
 */
export function toDateTime(value?: DateValue, format?: string, options?: DateTimeOptions, keepZone = false): DateTime {
  if (!value) return DateTime.now();
  if (DateTime.isDateTime(value)) return value;
  if (value instanceof Date) return DateTime.fromJSDate(value);
  if (format) return DateTime.fromFormat(value, format, options);
  const parsed = DateTime.fromISO(value, options);
  return keepZone ? parsed : parsed.toUTC();
}

/** @public */
export const toDayStart = (...args: Parameters<typeof toDateTime>) => toDateTime(...args).startOf("day");

/** Checks whether both dates are in the same day, month or year of their time zones. @public */
export const isSamePeriod = (a: DateValue, b: DateValue, unit: DateTimeUnit) => toDateTime(a).hasSame(toDateTime(b), unit);

const diffInDays = (a: DateTime, b: DateTime) => a.diff(b, "days").days;

export const daysBetween = (a: DateTime, b: DateTime) => Math.round(Math.abs(diffInDays(a, b)));

/** Checks whether `a` is at least half a day after `b`. @public */
export const isLaterDay = (a: DateTime, b: DateTime) => Math.round(diffInDays(a, b)) > 0;

/** Returns the number of calendar months between two dates: 31 January and 1 February are one month apart. @public */
export const monthsBetween = (from: DateTime, to: DateTime) => (to.year - from.year) * 12 + to.month - from.month;

/** Returns the position of a date among the same weekdays of its month, and whether it is the last. @public */
export const weekOfMonth = (date: DateTime = DateTime.now()) => ({
  weekNumber: Math.ceil(date.day / 7),
  isLast: date.day + 7 > date.daysInMonth!,
});
