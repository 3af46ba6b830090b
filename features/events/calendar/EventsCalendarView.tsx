/*
 * Turns calendar entries into the items that the shared calendar component draws, and adds
 * translated day names and the time zone. View, day and callbacks pass through untouched, so what
 * is decided here is how an entry looks and whether it has a link. No state is kept.
 */
import { memo, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { weekDays } from "#common/records/timetable.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { Calendar } from "#kit/calendar/Calendar.tsx";
import type { CalendarItem } from "#kit/calendar/items.ts";
import type { CalendarView } from "#kit/calendar/periods.ts";
import { occurrenceUrl } from "../urls.ts";
import { entryIcons } from "../entryIcons.ts";
import type { CalendarEntry } from "../occurrences.ts";

type EventsCalendarViewProps = {
  entries: CalendarEntry[];
  view: CalendarView;
  day: string;
  onMovePeriod: (by: number) => void;
  onShowDay: (day: string) => void;
};

/** Shows the entries of a month, week or day. Only events can be opened. */
export const EventsCalendarView = memo(function EventsCalendarView({ entries, ...calendar }: EventsCalendarViewProps) {
  const { t } = useTranslation("events");
  const { timezone } = useTimezone();
  // `t` is a dependency because the items contain translated type names, which must be rebuilt
  // when the language changes.
  const items = useMemo(
    () =>
      entries.map(({ kind, color = "green", occurrence, key, title, start, end, isAllDay, isRepeated }): CalendarItem => {
        const item = { key, title, start, end, isAllDay, isRepeated, color };
        // An event without an occurrence gets an undefined `url`. Events return early, so they
        // carry neither an icon nor a type name and are not marked as minor.
        if (kind === "event") return { ...item, url: occurrence && occurrenceUrl(occurrence) };
        // if a day has too many entries, birthdays and anniversaries are hidden first
        const isMinor = kind === "birthday" || kind === "anniversary";
        return { ...item, isMinor, icon: entryIcons[kind], typeName: t(`events:page.list.calendar.kinds.${kind}`) };
      }),
    [entries, t],
  );
  const dayNames = useMemo(
    () =>
      weekDays.map((name) => ({
        long: t(`events:page.list.calendar.dayNames.${name}`),
        short: t(`events:page.list.calendar.dayNamesShort.${name}`),
      })),
    [t],
  );
  return <Calendar {...calendar} {...{ items, dayNames, timezone }} label={t("events:navMenu.calendar")} />;
});
