import type { DaySpan } from "#kit/calendar/items.ts";
import type { CalendarView } from "#kit/calendar/periods.ts";
import { fullDate, readMoment, writeMoment } from "#kit/text/moments.ts";

const month = { month: "long", year: "numeric" } as const;

/** Some languages begin the names of months with a small letter, and titles with a capital one. */
const asTitle = (text: string) => text.charAt(0).toLocaleUpperCase() + text.slice(1);

export const monthTitle = (day: string, locale: string) => asTitle(writeMoment(readMoment(day), locale, month));

/** Names what is shown around a day. */
export function periodTitle(view: CalendarView, day: string, { first, last }: DaySpan, locale: string): string {
  const write = (at: string, format: Intl.DateTimeFormatOptions) => writeMoment(readMoment(at), locale, format);
  if (view === "month") return monthTitle(day, locale);
  if (first === last || first.slice(0, 7) === last.slice(0, 7)) return asTitle(write(first, fullDate));
  const isOneYear = first.slice(0, 4) === last.slice(0, 4);
  return asTitle(`${write(first, isOneYear ? { month: "long" } : month)} - ${write(last, month)}`);
}
