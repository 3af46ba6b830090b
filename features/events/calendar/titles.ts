import { firstUpper } from "#core/lib/text.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import type { CalendarView } from "#kit/calendar/periods.ts";
import { fullDate, parseDate, formatDate } from "#kit/text/dates.ts";

const month = { month: "long", year: "numeric" } as const;

/** Some languages write month names in lower case, but titles with a capital letter. */
export const monthTitle = (day: string, locale: string) => firstUpper(formatDate(parseDate(day), locale, month));

/** Returns the title of the visible period. */
export function periodTitle(view: CalendarView, day: string, { first, last }: DaySpan, locale: string): string {
  const formatDay = (date: string, format: Intl.DateTimeFormatOptions) => formatDate(parseDate(date), locale, format);
  if (view === "month") return monthTitle(day, locale);
  // a day, or a week within one month, which is named by its first day
  const isSameMonth = first.slice(0, 7) === last.slice(0, 7);
  if (isSameMonth) return firstUpper(formatDay(first, fullDate));
  const isOneYear = first.slice(0, 4) === last.slice(0, 4);
  return firstUpper(`${formatDay(first, isOneYear ? { month: "long" } : month)} - ${formatDay(last, month)}`);
}
