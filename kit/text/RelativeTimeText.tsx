import type { DateValue } from "#core/dates/dateTime.ts";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { fullDateTime, parseDate, startOfDay, formatDate, type ParsedDate } from "./moments.ts";
import { splitTime, type TimeUnit } from "./spans.ts";
import { useDateLocale } from "./useDateLocale.ts";
import { useEachMinute } from "./useEachMinute.ts";

const formatters = new Map<string, Intl.RelativeTimeFormat>();

/** Making a formatter costs far more than using it, and each row of a list tells a time. */
function formatterOf(locale: string, numeric: "always" | "auto") {
  const key = locale + numeric;
  let formatter = formatters.get(key);
  if (!formatter) formatters.set(key, (formatter = new Intl.RelativeTimeFormat(locale, { numeric })));
  return formatter;
}

/** "3 days ago", "in 2 hours": the largest unit of which there is a whole one. A day is told in days, or as today. */
export function writeRelativeTime(moment: ParsedDate, locale: string, timezone?: string, now = Date.now()) {
  const here = { time: now, isDay: false };
  const present = moment.isDay ? startOfDay(here, timezone) : here;
  const isPast = moment.time <= present.time;
  const [from, to] = isPast ? [moment, present] : [present, moment];
  const whole = (...units: TimeUnit[]) => splitTime(from, to, units, timezone).find(([, count]) => count >= 1);
  const clock = moment.isDay ? (["days", 0] as const) : whole("hours", "minutes");
  const [unit, count] = whole("years", "months", "days") ?? clock ?? ["seconds", 0];
  // only the words for "now" and "today" may take the place of a count: "yesterday" would hide how long ago it was
  return formatterOf(locale, count ? "always" : "auto").format(isPast ? -count : count, unit);
}

type PassingTimeProps = { moment: ParsedDate; locale: string; timezone?: string | undefined };

/** The same in a page that stands open. */
export const PassingTime = ({ moment, locale, timezone }: PassingTimeProps) =>
  useEachMinute(() => writeRelativeTime(moment, locale, timezone));

type RelativeTimeTextProps = { value?: DateValue; parse?: string; timezone?: string };

export function RelativeTimeText({ value, parse, timezone }: RelativeTimeTextProps) {
  const locale = useDateLocale();
  const moment = parseDate(value, parse);
  // whoever reads a sheet of paper does not know when it was printed
  const isPrinted = useIsPrinted();
  if (!moment) return null;
  return isPrinted ? formatDate(moment, locale, fullDateTime, timezone) : <PassingTime {...{ moment, locale, timezone }} />;
}
