import type { TFunction } from "i18next";
import { useTranslation } from "react-i18next";
import { calendarPositionOf } from "#common/recurrenceFields.ts";
import { parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";

export const weekdayNames = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"] as const;
const positions = ["first", "second", "third", "fourth"] as const;

/**
 * Returns the translation context of "first" and the like, since their form depends on the weekday in some languages: "в перший
 * понеділок", "в першу середу".
 */
function positionContext(weekday: number) {
  const name = weekdayNames[weekday]!;
  if (name === "sunday") return "sunday";
  return ["wednesday", "friday", "saturday"].includes(name) ? "in" : undefined;
}

const dayOfYear = { month: "long", day: "numeric" } as const;

/** Returns a weekday in the form for dates, as in "у понеділок" (on Monday). */
export const onWeekday = (t: TFunction, weekday: number) => t(`events:constants.weekdays.${weekdayNames[weekday]}`, { context: "on" });

/**
 * Describes the start date in the event's time zone, with texts for the placeholders of recurrence options. `rulePosition` is the position
 * of the weekday in a monthly rule, since the fourth Monday is also the last one in some months.
 */
export function useStartDescription(start: string | undefined, timezone: string, rulePosition?: number) {
  const { t } = useTranslation("events");
  const locale = useDateLocale();
  const { weekday, position, isLast, date } = calendarPositionOf({ start, timezone });
  // a fifth weekday is always the last one, which rules store as -1
  const positionName = positions[(rulePosition ?? (isLast ? -1 : position)) - 1] ?? "last";
  return {
    weekday,
    day: onWeekday(t, weekday),
    // the weekday after `position`, as in "the first Monday"
    week: t(`events:constants.weekdays.${weekdayNames[weekday]}`, { context: "in" }),
    position: t(`events:constants.monthPosition.${positionName}`, { context: positionContext(weekday) }),
    monthDay: date,
    date: formatDate(parseDate(start), locale, dayOfYear, timezone),
  };
}
