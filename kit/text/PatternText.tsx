import { DateTime } from "#core/dates/luxon.ts";
import type { Moment } from "./moments.ts";

type PatternTextProps = { moment: Moment; pattern: string; timezone?: string; locale: string };

export function PatternText({ moment, pattern, timezone, locale }: PatternTextProps) {
  const date = DateTime.fromMillis(moment.time, { zone: moment.isDay ? "utc" : timezone, locale });
  return date.isValid ? date.toFormat(pattern) : null;
}
