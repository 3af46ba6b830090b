import type { DateValue } from "#core/dates/dateTime.ts";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { fullDateTime, parseDate, startOfDay, formatDate, type ParsedDate } from "./dates.ts";
import { splitTime, type TimeUnit } from "./spans.ts";
import { useDateLocale } from "./useDateLocale.ts";
import { useEachMinute } from "./useEachMinute.ts";

const formatters = new Map<string, Intl.RelativeTimeFormat>();

/** Cached, because creating a formatter is far slower than using it. */
function formatterOf(locale: string, numeric: "always" | "auto") {
  const key = locale + numeric;
  let formatter = formatters.get(key);
  if (!formatter) formatters.set(key, (formatter = new Intl.RelativeTimeFormat(locale, { numeric })));
  return formatter;
}

/** Returns "3 days ago" or "in 2 hours", in the largest unit with a whole number. Calendar days use days or "today". @internal */
export function formatRelativeTime(date: ParsedDate, locale: string, timezone?: string, now = Date.now()) {
  const current = { time: now, isDay: false };
  const reference = date.isDay ? startOfDay(current, timezone) : current;
  const isPast = date.time <= reference.time;
  const [from, to] = isPast ? [date, reference] : [reference, date];
  const largestOf = (...units: TimeUnit[]) => splitTime(from, to, units, timezone).find(([, count]) => count >= 1);
  // Separate from the other units, because `splitTime` counts days by the calendar, but hours by the elapsed time.
  const lessThanOneDay = date.isDay ? (["days", 0] as const) : (largestOf("hours", "minutes") ?? (["seconds", 0] as const));
  const [unit, count] = largestOf("years", "months", "days") ?? lessThanOneDay;
  // Allows words only for "now" and "today", because "yesterday" would hide the number.
  return formatterOf(locale, count ? "always" : "auto").format(isPast ? -count : count, unit);
}

type LiveRelativeTimeProps = { date: ParsedDate; locale: string; timezone?: string | undefined };

/** Relative time that stays up to date while the page is open. On paper, it would be meaningless, so the date is printed instead. */
export function LiveRelativeTime({ date, locale, timezone }: LiveRelativeTimeProps) {
  const text = useEachMinute(() => formatRelativeTime(date, locale, timezone));
  return useIsPrinted() ? formatDate(date, locale, fullDateTime, timezone) : text;
}

type RelativeTimeTextProps = {
  value?: DateValue;
  /** Format of `value`, such as "dd.MM.yyyy HH:mm". The default is ISO 8601. */
  parse?: string;
  timezone?: string;
};

export function RelativeTimeText({ value, parse, timezone }: RelativeTimeTextProps) {
  const locale = useDateLocale();
  const date = parseDate(value, parse);
  return date && <LiveRelativeTime {...{ date, locale, timezone }} />;
}
