import { DateTime } from "#core/dates/luxon.ts";
import type { ParsedDate } from "./moments.ts";

type PatternTextProps = { moment: ParsedDate; pattern: string; timezone?: string; locale: string };

export function PatternText({ moment, pattern, timezone, locale }: PatternTextProps) {
  const date = DateTime.fromMillis(moment.time, { zone: moment.isDay ? "utc" : timezone, locale });
  return date.isValid ? date.toFormat(pattern) : null;
}
