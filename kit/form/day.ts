import type { DateValue } from "#core/dates/dateTime.ts";
import type { ChangeRule } from "./changeMarks.ts";

const written = /^\d{4}-\d{2}-\d{2}/;

/**
 * The calendar day ("yyyy-MM-dd") that a date field shows for its value, and that forms send. The day is taken as it is
 * written, whatever the zone: a draft brings back a picked day as a text with time and offset.
 */
export function toDay(value: DateValue): string | null {
  if (!value) return null;
  if (typeof value === "string") return written.exec(value)?.[0] ?? null;
  return value instanceof Date ? value.toISOString().slice(0, 10) : value.toISODate();
}

/** Whether it is a date that was left half typed, or one that the calendar does not have. */
export const isUnreadable = (value: unknown): boolean =>
  typeof value === "object" && value !== null && "isLuxonDateTime" in value && "isValid" in value && !value.isValid;

/** Writes a day as "dd/MM/yyyy" or "dd.MM", without the date library. */
export function formatDay(value: DateValue, format = "dd/MM/yyyy"): string {
  const [year = "", month = "", day = ""] = toDay(value)?.split("-") ?? [];
  return day && format.replace("yyyy", year).replace("MM", month).replace("dd", day);
}

/**
 * Days differ by the calendar, so picking the same day again is no change. An emptied date differs from a filled one,
 * and null from no value at all: it says that there is no date.
 */
export const differsAsDay: ChangeRule = (value, initial) => {
  if (initial === undefined) return value === null || !!value;
  return initial && value ? toDay(value as DateValue) !== toDay(initial as DateValue) : !!initial !== !!value;
};
