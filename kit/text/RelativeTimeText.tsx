import type { DateValue } from "#core/dates/dateTime.ts";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { fullDateTime, parseDate, startOfDay, formatDate, type ParsedDate } from "./moments.ts";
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

/** Returns "3 days ago" or "in 2 hours", in the largest unit with a whole number. Calendar days use days or "today". */
export function writeRelativeTime(moment: ParsedDate, locale: string, timezone?: string, now = Date.now()) {
  const here = { time: now, isDay: false };
  const present = moment.isDay ? startOfDay(here, timezone) : here;
  const isPast = moment.time <= present.time;
  const [from, to] = isPast ? [moment, present] : [present, moment];
  const whole = (...units: TimeUnit[]) => splitTime(from, to, units, timezone).find(([, count]) => count >= 1);
  const clock = moment.isDay ? (["days", 0] as const) : whole("hours", "minutes");
  const [unit, count] = whole("years", "months", "days") ?? clock ?? ["seconds", 0];
  // Allows words only for "now" and "today", because "yesterday" would hide the number.
  return formatterOf(locale, count ? "always" : "auto").format(isPast ? -count : count, unit);
}

type PassingTimeProps = { moment: ParsedDate; locale: string; timezone?: string | undefined };

/** Does the same and stays up to date while the page is open. */
export const PassingTime = ({ moment, locale, timezone }: PassingTimeProps) =>
  useEachMinute(() => writeRelativeTime(moment, locale, timezone));

type RelativeTimeTextProps = { value?: DateValue; parse?: string; timezone?: string };

export function RelativeTimeText({ value, parse, timezone }: RelativeTimeTextProps) {
  const locale = useDateLocale();
  const moment = parseDate(value, parse);
  // On paper, a relative time would be meaningless.
  const isPrinted = useIsPrinted();
  if (!moment) return null;
  return isPrinted ? formatDate(moment, locale, fullDateTime, timezone) : <PassingTime {...{ moment, locale, timezone }} />;
}
