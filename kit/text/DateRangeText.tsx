/*
 * Renders a period as two formatted dates, with a shorter end if both are on the same day in the
 * time zone.
 */
import type { ReactNode } from "react";
import type { DateValue } from "#core/dates/dateTime.ts";
import { fullDateTime, isSameDay, parseDate, shortTime, formatDate } from "./dates.ts";
import { useDateLocale } from "./useDateLocale.ts";

type DateRangeTextProps = {
  start?: DateValue;
  end?: DateValue;
  /** Format of text values, such as "yyyy-MM-dd HH:mm". Defaults to ISO 8601. */
  parse?: string;
  timezone?: string;
  fullFormat?: Intl.DateTimeFormatOptions;
  /** Format of the end, if it is on the same day. */
  shortFormat?: Intl.DateTimeFormatOptions;
  separator?: string;
  content?: (start: string, end: string) => ReactNode;
};

export function DateRangeText(props: DateRangeTextProps) {
  const { start, end, parse, timezone, fullFormat = fullDateTime, shortFormat = shortTime, separator = " - ", content } = props;
  const locale = useDateLocale();
  // A missing bound means now, so only unreadable values such as "soon" hide the range.
  const [from, to] = [parseDate(start, parse), parseDate(end, parse)];
  if (!from || !to) return null;
  const first = formatDate(from, locale, fullFormat, timezone);
  // In Kyiv, 20:00Z to 22:00Z in July is 11 PM to 1 AM, so the end keeps its date.
  const last = formatDate(to, locale, isSameDay(from, to, timezone) ? shortFormat : fullFormat, timezone);
  // Two equal calendar days leave the end empty, because the default short format has only a time.
  // The filter then drops the separator too.
  return content ? content(first, last) : [first, last].filter(Boolean).join(separator);
}
