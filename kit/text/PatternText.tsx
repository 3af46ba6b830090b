/*
 * Formats a parsed date by a pattern with the date library.
 */
import { DateTime } from "#core/dates/luxon.ts";
import type { ParsedDate } from "./dates.ts";

type PatternTextProps = { value: ParsedDate; pattern: string; timezone?: string; locale: string };

export function PatternText({ value, pattern, timezone, locale }: PatternTextProps) {
  // Calendar days are midnight in UTC, so a zone west of Greenwich would show the day before.
  const date = DateTime.fromMillis(value.time, { zone: value.isDay ? "utc" : timezone, locale });
  // An unknown zone makes the date invalid.
  return date.isValid ? date.toFormat(pattern) : null;
}
