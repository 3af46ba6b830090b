import type { DateValue } from "#core/dates/dateTime.ts";
import { clockTime, readMoment, type Moment } from "./moments.ts";
import { splitSpan, type TimeUnit } from "./spans.ts";
import { useDateLocale } from "./useDateLocale.ts";

const units: TimeUnit[] = ["years", "months", "days", "hours", "minutes"];

/** "3 days ago", "in 2 hours": the largest unit of which there is a whole one. */
export function writeRelativeTime(moment: Moment, locale: string, timezone?: string, now = Date.now()) {
  const [then, present] = [clockTime(moment, timezone), clockTime({ time: now, isDay: false }, timezone)];
  if (Number.isNaN(then)) return "";
  const isPast = then <= present;
  const [from, to] = isPast ? [then, present] : [present, then];
  const [unit, count] = splitSpan(from, to, units).find(([, amount]) => amount >= 1) ?? ["seconds" as const, 0];
  // only the word for "now" may take the place of a count: "yesterday" would hide how long ago it was
  return new Intl.RelativeTimeFormat(locale, { numeric: count ? "always" : "auto" }).format(isPast ? -count : count, unit);
}

type RelativeTimeTextProps = { value?: DateValue; parse?: string; timezone?: string };

export function RelativeTimeText({ value, parse, timezone }: RelativeTimeTextProps) {
  const locale = useDateLocale();
  const moment = readMoment(value, parse);
  return moment ? writeRelativeTime(moment, locale, timezone) : null;
}
