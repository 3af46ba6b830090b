import type { TFunction } from "i18next";
import { useTranslation } from "react-i18next";
import { calendarPositionOf } from "#common/recurrenceFields.ts";
import { parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";

export const weekdayNames = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"] as const;
const positions = ["first", "second", "third", "fourth", "last"] as const;

/** Returns the form of "first" and the like, which depends on the weekday in some languages: "в перший понеділок", "в першу середу". */
const formOf = (weekday: number) => (weekday === 6 ? "sunday" : [2, 4, 5].includes(weekday) ? "in" : undefined);

const dayOfYear = { month: "long", day: "numeric" } as const;

/** Returns a weekday in the form for dates, as in "у понеділок" (on Monday). */
export const onWeekday = (t: TFunction, weekday: number) => t(`events:constants.weekdays.${weekdayNames[weekday]}`, { context: "on" });

/** Returns the texts about the start date for recurrence options, in the event's time zone. */
export function useStartDescription(start: string | undefined, timezone: string) {
  const { t } = useTranslation("events");
  const locale = useDateLocale();
  const { weekday, position, isLast, date } = calendarPositionOf({ start, timezone });
  const positionName = positions[isLast ? 4 : position - 1];
  return {
    weekday,
    day: onWeekday(t, weekday),
    week: t(`events:constants.weekdays.${weekdayNames[weekday]}`, { context: "in" }),
    position: t(`events:constants.monthPosition.${positionName}`, { context: formOf(weekday) }),
    monthDay: date,
    date: formatDate(parseDate(start), locale, dayOfYear, timezone),
  };
}
