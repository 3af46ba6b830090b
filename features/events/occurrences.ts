// All calendar entries as one list, used by the calendar, the list of a day and the dashboard.
import type { Id } from "#common/api.ts";
import { anniversaryIn } from "#common/birthDays.ts";
import { partsOf } from "#common/calendarDays.ts";
import type { PaletteColor } from "#common/kinds.ts";
import type { HolidayDay } from "#common/records/holiday.ts";
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import type { User } from "#common/records/user.ts";
import { occurrencesOf, type Occurrence, type EventPlan, type Times } from "#common/recurrence.ts";
import { convertLocalTime } from "#common/localTime.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { isPaletteColor } from "#kit/list/colors.ts";

export const entryKinds = ["holiday", "absence", "birthday", "anniversary", "event"] as const;
export type EntryKind = (typeof entryKinds)[number];

/** An entry in a calendar. */
export type CalendarEntry = {
  /** Unique key for rendering. */
  key: string;
  kind: EntryKind;
  /** Id of the event or series, the employee, the holiday calendar or the leave request. */
  id: Id;
  title: string;
  /** "yyyy-MM-dd HH:mm" in the user's time zone. All-day entries have their first and last day. */
  start: string;
  end: string;
  isAllDay: boolean;
  /** Undefined if the event's type has no colour. */
  color?: PaletteColor | undefined;
  isRepeated?: boolean;
  /** Identifies the occurrence of an event in URLs. */
  occurrence?: Pick<Occurrence, "eventId" | "childId" | "utc">;
  /** For an absence: the employee, and the icon of the leave type. */
  userId?: Id;
  leaveIcon?: string | null | undefined;
};

type Colored = { type?: { color?: string | null } | null | undefined };

/** An event or a series as lists return it. */
export type ListedEvent = Omit<EventPlan, "recurrence"> &
  Colored & {
    id: Id;
    title: string;
    recurrence?: string[] | null | undefined;
    exclude?: string[] | null | undefined;
    children?: (Times & Colored & { id: Id; title: string; childrenStartDate: string | null; isInvited?: boolean })[] | null | undefined;
  };

const colorOf = ({ type }: Colored) => (isPaletteColor(type?.color) ? type.color : undefined);

/** Converts dates in a time zone to times in UTC. */
export const rangeOf = ({ first, last }: DaySpan, zone: string): Times => ({
  start: convertLocalTime(`${first} 00:00`, zone, "utc"),
  end: convertLocalTime(`${last} 23:59`, zone, "utc"),
});

/** Returns the occurrences of events in a period. With `ownOnly`, without changed occurrences to which the user is not invited. */
export function eventEntries(events: ListedEvent[], days: DaySpan, zone: string, { ownOnly = false } = {}): CalendarEntry[] {
  const range = rangeOf(days, zone);
  return events.flatMap(({ children, ...event }) => {
    const changed = children?.map((child) => ({ ...child, color: colorOf(child) }));
    const hiddenIds = new Set(ownOnly ? children?.filter(({ isInvited }) => isInvited === false).map(({ id }) => id) : []);
    const found = occurrencesOf({ ...event, color: colorOf(event), children: changed }, range, zone);
    return found
      .filter(({ childId }) => !childId || !hiddenIds.has(childId))
      .map((occurrence) => {
        const { eventId, childId, utc, title, color, start, end } = occurrence;
        const reference = childId ? { eventId, childId, utc } : { eventId, utc };
        return {
          key: childId ?? `${eventId} ${utc.start}`,
          kind: "event" as const,
          id: eventId,
          title,
          start,
          end,
          isAllDay: false,
          color: color as PaletteColor | undefined,
          isRepeated: !!event.recurrence,
          occurrence: reference,
        };
      });
  });
}

/** Returns the anniversaries of a date in a period. @internal */
export function anniversariesIn(date: string, { first, last }: DaySpan): string[] {
  const [firstYear] = partsOf(first);
  const [lastYear] = partsOf(last);
  const years = Array.from({ length: lastYear - firstYear + 1 }, (_, index) => firstYear + index);
  return years.map((year) => anniversaryIn(year, date)).filter((day) => first <= day && day <= last);
}

/** Returns the dates of a holiday in a period. Unlike a birthday, a holiday on February 29 only exists in leap years. */
export const holidayDates = (day: string, span: DaySpan): string[] =>
  anniversariesIn(day, span).filter((date) => date.slice(5) === day.slice(5, 10));

type Yearly = Pick<CalendarEntry, "kind" | "id" | "title" | "color"> & { key: Id; dates: string[] };

const yearlyEntries = ({ key, dates, ...entry }: Yearly): CalendarEntry[] =>
  dates.map((day) => ({ key: `${entry.kind} ${key} ${day}`, ...entry, start: day, end: day, isAllDay: true }));

type PersonDates = Pick<User, "id"> & {
  name?: string | undefined;
  birthDate?: string | null | undefined;
  hireDate?: string | null | undefined;
};

export const birthdayEntries = (people: PersonDates[], days: DaySpan): CalendarEntry[] =>
  people.flatMap(({ id, name = "", birthDate }) =>
    birthDate
      ? yearlyEntries({ kind: "birthday", key: id, id, title: name, dates: anniversariesIn(birthDate, days), color: "fuchsia" })
      : [],
  );

/** Starts a year after the first day at work, which is no anniversary itself. */
export const anniversaryEntries = (people: PersonDates[], days: DaySpan): CalendarEntry[] =>
  people.flatMap(({ id, name = "", hireDate }) =>
    hireDate
      ? yearlyEntries({ kind: "anniversary", key: id, id, title: name, dates: anniversariesIn(hireDate, days), color: "indigo" }).filter(
          ({ start }) => start > hireDate,
        )
      : [],
  );

type Office = { holidays?: { id: Id; days?: Pick<HolidayDay, "id" | "day" | "name">[] | null | undefined }[] | null | undefined };

/** Returns the holidays of offices. Offices with the same calendar show it once. */
export function holidayEntries(offices: Office[], days: DaySpan): CalendarEntry[] {
  const calendars = new Map(offices.flatMap(({ holidays }) => (holidays ?? []).map((holiday) => [holiday.id, holiday] as const)));
  return [...calendars.values()].flatMap(({ id, days: holidayDays }) =>
    (holidayDays ?? []).flatMap((one) =>
      yearlyEntries({ kind: "holiday", key: one.id, id, title: one.name, dates: holidayDates(one.day, days), color: "red" }),
    ),
  );
}

type Absence = Pick<LeaveRequest, "id" | "userId" | "startDate" | "endDate"> & {
  user?: { name?: string | undefined } | null | undefined;
  policy?: { type?: { icon?: string | null } | null | undefined } | null | undefined;
};

export const absenceEntries = (requests: Absence[], days: DaySpan): CalendarEntry[] =>
  requests
    .filter(({ startDate, endDate }) => startDate <= days.last && endDate >= days.first)
    .map(({ id, userId, startDate, endDate, user, policy }) => ({
      key: `absence ${id}`,
      kind: "absence",
      id,
      title: user?.name ?? "",
      start: startDate,
      end: endDate,
      isAllDay: true,
      color: "blue",
      userId,
      leaveIcon: policy?.type?.icon,
    }));
