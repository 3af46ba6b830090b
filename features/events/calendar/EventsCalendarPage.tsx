/*
 * Shows the calendar page, which switches between events and absences under one toolbar and one
 * filter drawer. Each calendar has its own state hook, and both run on every render, so `calendar`
 * can point to the visible one and the shared buttons act on it. Changing the type carries the
 * month over from one state to the other. Server events, a reopened stream and a new day cause
 * reloads, and event dialogs open over the page and reload the events after changes.
 */
import { useEffect, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { addDays, addMonths, dayOfMonth, partsOf } from "#common/calendarDays.ts";
import { lazyNamed } from "#core/lazy.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useToday, useUsersTimeOffCalendar } from "#features/users/public.ts";
import { useNewDay } from "#kit/text/useToday.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import type { DaySpan } from "#kit/calendar/items.ts";
import { monthAround, movePeriod, shownDays, type CalendarView } from "#kit/calendar/periods.ts";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWithDrawer } from "#kit/page/PageWithDrawer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useStableFunctions } from "#kit/select/useLatest.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";
import { useEventDialogs } from "../dialogs/useEventDialogs.tsx";
import { useOpenDayList } from "../dialogs/useOpenDayList.tsx";
import { isTimeOffNarrowed, type TimeOffFilters } from "../timeOff/filters.ts";
import { EventsCalendarToolbar, type CalendarType, type TimeOffView } from "./EventsCalendarToolbar.tsx";
import { EventsCalendarView } from "./EventsCalendarView.tsx";
import { isFiltered } from "./filters.ts";
import { useSavedFilters } from "./savedFilters.ts";
import { monthTitle, periodTitle } from "./titles.ts";
import { useCalendarEntries } from "./useCalendarEntries.ts";

/**
 * These three load when first rendered, so a user who stays with the events calendar doesn't
 * download the code for absences, nor the filters before the drawer needs them.
 */
const CalendarFilterPanel = lazyNamed(() => import("./EventsCalendarFilters.tsx"), "EventsCalendarFilters");
const TimeOffFilterPanel = lazyNamed(() => import("../timeOff/TimeOffCalendarFilters.tsx"), "TimeOffCalendarFilters");
const TimeOffCalendar = lazyNamed(() => import("../timeOff/TimeOffCalendarView.tsx"), "TimeOffCalendarView");

/** Returns the day that determines the month. A week belongs to the month with most of its days. */
const middleOf = (view: CalendarView, day: string) => (view === "week" ? addDays(shownDays(view, day).first, 3) : day);

/** State of the calendar of events, which shows the month or the week of `day`, or only that day. */
function useEventsState(today: string, { canLoad }: { canLoad: boolean }) {
  // `view` and `day` are the source of truth, and the visible days are derived from them.
  // Switching the view therefore keeps the chosen day.
  const [view, setView] = useState<CalendarView>("month");
  const [day, setDay] = useState(today);
  const [filters, setFilters] = useSavedFilters();
  // Keeps the same object until the view or the day changes. It is passed to the loading hook and
  // to the memoised filter panel, for which a new object on each render would look like a change.
  const visibleDays = useMemo(() => shownDays(view, day), [view, day]);
  // `canLoad` is false while absences are shown, since this hook still runs then.
  const entriesState = useCalendarEntries(visibleDays, filters, { canLoad });
  const showToday = () => setDay(today);
  // The step depends on the view: -1 goes back a month, a week or a day.
  const moveBy = (periods: number) => setDay(movePeriod(view, day, periods));
  return { view, setView, day, setDay, filters, setFilters, visibleDays, showToday, moveBy, ...entriesState };
}

/** State of the calendar of absences, which shows a month as a grid, or the totals of any period in a table. */
function useTimeOffState(today: string) {
  const [view, setView] = useState<TimeOffView>("grid");
  // In the grid this is one whole month, but the table may set any period through `setDays`.
  const [days, setDays] = useState<DaySpan>(monthAround(today));
  const [filters, setFilters] = useState<TimeOffFilters>({});
  // the same list as in `TimeOffCalendarView`, which loads it; `background`: an error does not replace the page
  const people = useUsersTimeOffCalendar({ background: true });

  // The search belongs to the list shared with `TimeOffCalendarView`, so it is cleared here, or it
  // would go on narrowing the people after the move to the grid.
  function showGrid(date: string) {
    setView("grid");
    setDays(monthAround(date));
    people.updateSearch("");
  }
  // The table keeps the current period. The grid can show just a month, so it takes the month of
  // the first day: a table from 10 March to 20 May becomes March. Choosing the grid while it is
  // already open does nothing, which keeps the search.
  function changeView(next: TimeOffView) {
    if (next === "table") setView(next);
    else if (view !== next) showGrid(days.first);
  }
  const showToday = () => setDays(monthAround(today));
  // Counts from the first day and always ends with a whole month, even if the period before was
  // longer or shorter.
  const moveBy = (months: number) => setDays(monthAround(addMonths(days.first, months)));
  const { status, load: reload } = people;
  const isLoading = status === "loading";
  return { view, days, setDays, filters, setFilters, showGrid, changeView, showToday, moveBy, isLoading, reload };
}

/** Shows the calendar of events or absences. Dialogs open over it. */
export function EventsCalendarPage() {
  const { t } = useTranslation("events");
  const locale = useDateLocale();
  const today = useToday();
  const { setTitle, clearTitle } = usePageTitle();
  const name = t("events:navMenu.calendar");
  // The cleanup removes the title when the user leaves the page, and also runs before a new name
  // is set, for instance after a change of language.
  useEffect(() => {
    setTitle(name);
    return clearTitle;
  }, [name, setTitle, clearTitle]);
  const [type, setType] = useState<CalendarType>("events");
  const isTimeOff = type === "timeOff";
  // Hooks can't be called conditionally, so both states exist at all times and the hidden calendar
  // keeps its own.
  const timeOff = useTimeOffState(today);
  const events = useEventsState(today, { canLoad: !isTimeOff });
  const calendar = isTimeOff ? timeOff : events;
  const [hasTallRows, setTallRows] = useState(true);
  const [isFilterOpen, setFilterOpen] = useState(false);

  // Reloads the calendar that is visible at the time of the call. `void` discards the result, so
  // callers don't wait for it.
  const reload = () => void calendar.reload();
  useEventDialogs({ reload: events.reloadEvents });
  // Someone who was looking at today moves on to the new day, while someone who had chosen another
  // day stays there. The reload happens in both cases.
  useNewDay((newDay, previousDay) => {
    const showsToday = events.day === previousDay;
    if (showsToday) events.setDay(newDay);
    reload();
  });
  const openDay = useOpenDayList({ visibleDays: events.visibleDays, filters: events.filters });
  const reloadEvents = useDebouncedCallback(events.reloadEvents);
  // An absence can appear in both calendars, so `leave:request.update` reloads the people's list
  // in one and just the absences in the other. After the stream was reopened, everything visible
  // is reloaded, because updates may have been missed in between.
  useServerEvents({
    "events:item.update": reloadEvents,
    // for an invitation, some servers send only this
    "events:item.notification.new": reloadEvents,
    "leave:request.update": useDebouncedCallback(isTimeOff ? timeOff.reload : events.reloadAbsences),
    [streamReopened]: useDebouncedCallback(reload),
  });

  /** Opens the other calendar at the same month. */
  function changeType(next: CalendarType) {
    // Without this, selecting the current type again would reset the month and, for absences, the
    // filters.
    if (next === type) return;
    setType(next);
    // The drawer holds a different panel for each type, so it closes instead of swapping its
    // content while open.
    setFilterOpen(false);
    if (next === "timeOff") {
      timeOff.setFilters({});
      // A week can span two months. If its first day is 28 September, the day three later is 1
      // October, so the grid opens October.
      return timeOff.showGrid(middleOf(events.view, events.day));
    }
    events.setView("month");
    // Takes the year and month from the absences and the day number from today. With absences of
    // May 2026 open on 12 October, the calendar shows May with 12 May as its day, so a later
    // switch to a week or a day starts there.
    const [year, month] = partsOf(timeOff.days.first);
    const [, , dayNumber] = partsOf(today);
    events.setDay(dayOfMonth(year, month, dayNumber));
  }
  // Is `false` for the table, whose period need not be a month, so no month name is shown as the
  // title.
  const timeOffTitle = timeOff.view === "grid" && monthTitle(timeOff.days.first, locale);
  const title = isTimeOff ? timeOffTitle : periodTitle(events.view, events.day, events.visibleDays, locale);
  const toggleFilter = () => setFilterOpen(!isFilterOpen);
  // The toolbar is memoised, but functions such as `reload` and `toggleFilter` are created anew on
  // each render, and passing them directly would make it render every time.
  const tools = useStableFunctions({
    onSelectType: changeType,
    onSelectView: events.setView,
    onSelectTimeOffView: timeOff.changeView,
    onSelectTallRows: setTallRows,
    onToday: calendar.showToday,
    onStep: calendar.moveBy,
    onToggleFilter: toggleFilter,
    onReload: reload,
  });
  const calendarHandlers = useStableFunctions({ onMovePeriod: events.moveBy, onShowDay: openDay });

  // If some layers fail to load, the calendar still shows the entries it has, and a message below
  // names the failed layers and offers a reload.
  return (
    <PageWrapper fullHeight="fixed" fullWidth>
      <PageWithDrawer open={isFilterOpen} onClose={toggleFilter} title={t("events:page.list.sidePanelTitle.filter")} isSticky>
        {isTimeOff ? (
          <TimeOffFilterPanel filters={timeOff.filters} onChange={timeOff.setFilters} />
        ) : (
          <CalendarFilterPanel filters={events.filters} days={events.visibleDays} onChange={events.setFilters} />
        )}
      </PageWithDrawer>
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader
          title={title}
          status={!isTimeOff && events.isLoading ? "loading" : undefined}
          end={
            <EventsCalendarToolbar
              {...{ type, hasTallRows }}
              view={events.view}
              timeOffView={timeOff.view}
              isFiltered={isTimeOff ? isTimeOffNarrowed(timeOff.filters) : isFiltered(events.filters)}
              isLoading={calendar.isLoading}
              {...tools}
            />
          }
        />
        <PageBody asPaper disablePadding fullWidth fullHeight>
          {isTimeOff ? (
            <TimeOffCalendar
              view={timeOff.view}
              days={timeOff.days}
              filters={timeOff.filters}
              hasTallRows={hasTallRows}
              onSelectDays={timeOff.setDays}
            />
          ) : (
            <>
              <EventsCalendarView entries={events.entries} view={events.view} day={events.day} {...calendarHandlers} />
              {events.failedLayers.length > 0 && (
                <div className="flex-none border-t border-line">
                  <LoadErrorMessage retry={reload}>
                    {t("events:page.list.calendar.failed", {
                      what: events.failedLayers.map((layer) => t(`events:components.filters.view.${layer}`)).join(", "),
                    })}
                  </LoadErrorMessage>
                </div>
              )}
            </>
          )}
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
