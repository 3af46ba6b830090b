import type { DateValue } from "#core/dates/dateTime.ts";
import type { ChangeRule } from "./dirtyState.ts";

const dayPattern = /^\d{4}-\d{2}-\d{2}/;

/**
 * Returns the calendar day ("yyyy-MM-dd") of a field's value, as displayed and sent. The day is read as written, regardless of the time
 * zone, because drafts contain selected days with time and offset.
 */
export function toDay(value: DateValue): string | null {
  if (!value) return null;
  if (typeof value === "string") return dayPattern.exec(value)?.[0] ?? null;
  return value instanceof Date ? value.toISOString().slice(0, 10) : value.toISODate();
}

/** Checks for an incomplete or invalid date. */
export const isInvalidDate = (value: unknown): boolean =>
  typeof value === "object" && value !== null && "isLuxonDateTime" in value && "isValid" in value && !value.isValid;

/** Formats a day as "dd/MM/yyyy" or "dd.MM", without the date library. */
export function formatDay(value: DateValue, format = "dd/MM/yyyy"): string {
  const [year = "", month = "", day = ""] = toDay(value)?.split("-") ?? [];
  return day && format.replace("yyyy", year).replace("MM", month).replace("dd", day);
}

/** Compares calendar days. Without an initial value, an emptied field (null) differs from an untouched one. */
export const differsAsDay: ChangeRule = (value, initial) => {
  if (initial === undefined) return value === null || !!value;
  if (!initial || !value) return !!initial !== !!value;
  return toDay(value as DateValue) !== toDay(initial as DateValue);
};
