/*
 * Gathers holidays, absences, birthdays, anniversaries and events for a period and merges them
 * into one list of entries. Each source is loaded through `useFeed`, converted to entries, and
 * finally narrowed to the selected layer. The layer is not part of any request, so switching it
 * needs no loading. Callers that pass the same period and filters share the same cached lists.
 */
import { useMemo } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useLeaveCalendarAbsences } from "#features/leave/public.ts";
import { useLocationsCalendarList } from "#features/locations/public.ts";
import { useUsersAnniversaryCalendar, useUsersBirthDateCalendar } from "#features/users/public.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { absenceEntries, anniversaryEntries, birthdayEntries, eventEntries, holidayEntries } from "../occurrences.ts";
import { useEventsList, useEventsRecurrenceList } from "../store.ts";
import { layerKinds, type CalendarFilters } from "./filters.ts";
import { useFeed } from "./useFeed.ts";

/** Returns the calendar entries in a period that match the filters. If `canLoad` is false, only cached ones. */
export function useCalendarEntries({ first, last }: DaySpan, filters: CalendarFilters, { canLoad }: { canLoad: boolean }) {
  const can = useCan();
  const { timezone } = useTimezone();
  const { view = "all", typeIds = [], departmentIds = [], locationIds = [], country = "" } = filters;
  const range = [first, last];
  // A missing status counts as the user's own entries.
  const ownOnly = filters.status !== "all";
  const eventFilters = { today: range, itSelf: ownOnly, typeIds, departmentIds };

  const singles = useFeed(useEventsList, eventFilters, canLoad);
  const series = useFeed(useEventsRecurrenceList, eventFilters, canLoad);
  const absences = useFeed(useLeaveCalendarAbsences, { todayAbsentDate: range, itSelf: ownOnly }, canLoad);
  const offices = useFeed(useLocationsCalendarList, { ids: locationIds, country, itSelf: ownOnly }, canLoad);
  // Hooks must run on every render, so a missing permission switches off loading instead of
  // skipping the call.
  const birthdays = useFeed(useUsersBirthDateCalendar, { todayBirthDate: range }, canLoad && can("users.information.general.other.read"));
  const anniversaries = useFeed(useUsersAnniversaryCalendar, { anniversary: range }, canLoad && can("users.information.job.other.read"));

  // Rebuilt from the two strings, so a caller may pass a new but equal object without invalidating
  // the lists below.
  const days = useMemo(() => ({ first, last }), [first, last]);
  // on some servers, both lists contain all events
  const singleEntries = useMemo(() => {
    // The opposite condition is used for the series, so an event that is in both lists appears
    // once.
    const found = singles.list.filter(({ recurrence }) => !recurrence);
    return eventEntries(found, days, timezone);
  }, [singles.list, days, timezone]);
  const repeatedEntries = useMemo(() => {
    const found = series.list.filter(({ recurrence }) => recurrence);
    // a series can contain changed occurrences to which the user is not invited
    return eventEntries(found, days, timezone, { ownOnly });
  }, [series.list, days, timezone, ownOnly]);
  const allDayEntries = useMemo(
    () => [
      ...holidayEntries(offices.list, days),
      ...absenceEntries(absences.list, days),
      ...birthdayEntries(birthdays.list, days),
      ...anniversaryEntries(anniversaries.list, days),
    ],
    [offices.list, absences.list, birthdays.list, anniversaries.list, days],
  );
  const entries = useMemo(() => {
    // Starts are compared as text. With equal starts, repeated events stay before single ones
    // because the sort is stable; all-day entries are put in front without sorting.
    const timedEntries = [...repeatedEntries, ...singleEntries].sort((one, other) => one.start.localeCompare(other.start));
    return [...allDayEntries, ...timedEntries].filter(({ kind }) => layerKinds[view].includes(kind));
  }, [allDayEntries, repeatedEntries, singleEntries, view]);

  // Grouped by layer name, so that a failure can be reported per layer: if one of the two event
  // lists fails, "events" is reported once.
  const feeds = {
    holidays: [offices],
    absents: [absences],
    birthdays: [birthdays],
    anniversaries: [anniversaries],
    events: [singles, series],
  };
  type Feed = { status: RequestStatus; load: () => unknown };
  const all: Feed[] = Object.values(feeds).flat();
  // A feed that may not load ignores this call, for example birthdays without the permission.
  const loadAll = (group: Feed[]) => () => group.forEach(({ load }) => void load());
  return {
    entries,
    isLoading: all.some(({ status }) => status === "loading"),
    /** The kinds of entries that could not be loaded. */
    failedLayers: Object.entries<Feed[]>(feeds).flatMap(([layer, group]) =>
      group.some(({ status }) => status === "error") ? [layer] : [],
    ),
    reload: loadAll(all),
    reloadEvents: loadAll(feeds.events),
    reloadAbsences: loadAll(feeds.absents),
  };
}
