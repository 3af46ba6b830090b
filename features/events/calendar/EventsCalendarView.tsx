import { AirplaneTakeOff16Regular, Balloon16Regular, Briefcase16Regular, FoodCake16Regular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { weekDays } from "#common/records/timetable.ts";
import type { IconComponent } from "#core/feature.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { Calendar } from "#kit/calendar/Calendar.tsx";
import type { CalendarItem } from "#kit/calendar/items.ts";
import type { CalendarView } from "#kit/calendar/periods.ts";
import { occurrenceAddress } from "../address.ts";
import type { CalendarEntry, EntryKind } from "../occurrences.ts";

const icons: Partial<Record<EntryKind, IconComponent>> = {
  absence: AirplaneTakeOff16Regular,
  holiday: Balloon16Regular,
  birthday: FoodCake16Regular,
  anniversary: Briefcase16Regular,
};

type EventsCalendarViewProps = {
  entries: CalendarEntry[];
  view: CalendarView;
  day: string;
  onTurn: (by: number) => void;
  onMore: (day: string) => void;
};

/** The month, week or day with what stands in it. Only events can be opened. */
export function EventsCalendarView({ entries, ...calendar }: EventsCalendarViewProps) {
  const { t } = useTranslation("events");
  const { timezone } = useTimezone();
  const items = useMemo(
    () =>
      entries.map(({ kind, color = "green", occurrence, key, title, start, end, isAllDay, isRepeated }): CalendarItem => {
        const about = kind === "event" ? undefined : t(`events:page.list.calendar.kinds.${kind}`);
        const url = occurrence && occurrenceAddress(occurrence);
        return { key, title, start, end, isAllDay, isRepeated, color, icon: icons[kind], about, url };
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
}
