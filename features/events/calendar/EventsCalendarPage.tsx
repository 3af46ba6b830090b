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
import { isNarrowed, type CalendarFilters } from "./filters.ts";
import { monthTitle, periodTitle } from "./titles.ts";
import { useCalendarEntries } from "./useCalendarEntries.ts";

const CalendarFilterPanel = lazyNamed(() => import("./EventsCalendarFilters.tsx"), "EventsCalendarFilters");
const TimeOffFilterPanel = lazyNamed(() => import("../timeOff/TimeOffCalendarFilters.tsx"), "TimeOffCalendarFilters");
const TimeOffCalendar = lazyNamed(() => import("../timeOff/TimeOffCalendarView.tsx"), "TimeOffCalendarView");

/** Returns the day that determines the month. A week belongs to the month with most of its days. */
const middleOf = (view: CalendarView, day: string) => (view === "week" ? addDays(shownDays(view, day).first, 3) : day);

/** Shows the calendar of events or absences. Dialogs open above it. */
export function EventsCalendarPage() {
  const { t } = useTranslation("events");
  const locale = useDateLocale();
  const today = useToday();
  const { setTitle, clearTitle } = usePageTitle();
  const name = t("events:navMenu.calendar");
  useEffect(() => {
    setTitle(name);
    return clearTitle;
  }, [name, setTitle, clearTitle]);
  const [type, setType] = useState<CalendarType>("events");
  const [view, setView] = useState<CalendarView>("month");
  const [day, setDay] = useState(today);
  const [filters, setFilters] = useState<CalendarFilters>({});
  const [timeOffView, setTimeOffView] = useState<TimeOffView>("grid");
  const [timeOffDays, setTimeOffDays] = useState<DaySpan>(monthAround(today));
  const [timeOffFilters, setTimeOffFilters] = useState<TimeOffFilters>({});
  const [isExpanded, setExpanded] = useState(true);
  const [isFilterOpen, setFilterOpen] = useState(false);
  const isTimeOff = type === "timeOff";

  const visibleDays = useMemo(() => shownDays(view, day), [view, day]);
  const calendar = useCalendarEntries(visibleDays, filters, !isTimeOff);
  const people = useUsersTimeOffCalendar({ background: true });
  const reload = () => void (isTimeOff ? people.load() : calendar.reload());
  useEventDialogs({ reload: calendar.reloadEvents });
  // a view of today, this week or this month follows the date
  useNewDay((now, before) => {
    if (day === before) setDay(now);
    reload();
  });
  const openDay = useOpenDayList({ visibleDays, filters });
  useServerEvents({
    "events:item.update": useDebouncedCallback(calendar.reloadEvents),
    "leave:request.update": useDebouncedCallback(isTimeOff ? people.load : calendar.reloadAbsences),
    [streamReopened]: useDebouncedCallback(reload),
  });

  function moveBy(periods: number) {
    if (isTimeOff) setTimeOffDays(monthAround(periods ? addMonths(timeOffDays.first, periods) : today));
    else setDay(periods ? movePeriod(view, day, periods) : today);
  }
  function showGrid(date: string) {
    setTimeOffView("grid");
    setTimeOffDays(monthAround(date));
    people.updateSearch("");
  }
  /** The other calendar opens at the same month. */
  function changeType(next: CalendarType) {
    if (next === type) return;
    setType(next);
    setFilterOpen(false);
    if (next === "timeOff") {
      setTimeOffFilters({});
      return showGrid(middleOf(view, day));
    }
    setView("month");
    const [year, month] = partsOf(timeOffDays.first);
    setDay(dayOfMonth(year, month, partsOf(today)[2]));
  }
  function changeTimeOffView(next: TimeOffView) {
    if (next === "table") setTimeOffView(next);
    else if (timeOffView !== next) showGrid(timeOffDays.first);
  }
  const title = isTimeOff ? timeOffView === "grid" && monthTitle(timeOffDays.first, locale) : periodTitle(view, day, visibleDays, locale);
  const toggleFilter = () => setFilterOpen(!isFilterOpen);
  const tools = useStableFunctions({
    onType: changeType,
    onView: setView,
    onTimeOffView: changeTimeOffView,
    onExpand: setExpanded,
    onStep: moveBy,
    onFilter: toggleFilter,
    onReload: reload,
  });
  const calendarHandlers = useStableFunctions({ onMovePeriod: moveBy, onShowDay: openDay });

  return (
    <PageWrapper fullHeight="fixed" fullWidth>
      <PageWithDrawer open={isFilterOpen} onClose={toggleFilter} title={t("events:page.list.sidePanelTitle.filter")} isSticky>
        {isTimeOff ? (
          <TimeOffFilterPanel filters={timeOffFilters} onChange={setTimeOffFilters} />
        ) : (
          <CalendarFilterPanel filters={filters} days={visibleDays} onChange={setFilters} />
        )}
      </PageWithDrawer>
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader
          title={title}
          status={!isTimeOff && calendar.isLoading ? "loading" : undefined}
          end={
            <EventsCalendarToolbar
              {...{ type, view, timeOffView, isExpanded }}
              isFiltered={isTimeOff ? isTimeOffNarrowed(timeOffFilters) : isNarrowed(filters)}
              isLoading={isTimeOff ? people.status === "loading" : calendar.isLoading}
              {...tools}
            />
          }
        />
        <PageBody asPaper disablePadding fullWidth fullHeight>
          {isTimeOff ? (
            <TimeOffCalendar
              view={timeOffView}
              days={timeOffDays}
              filters={timeOffFilters}
              isExpanded={isExpanded}
              onDays={setTimeOffDays}
            />
          ) : (
            <>
              <EventsCalendarView entries={calendar.entries} view={view} day={day} {...calendarHandlers} />
              {calendar.failed.length > 0 && (
                <div className="flex-none border-t border-line">
                  <LoadErrorMessage retry={reload}>
                    {t("events:page.list.calendar.failed", {
                      what: calendar.failed.map((layer) => t(`events:components.filters.view.${layer}`)).join(", "),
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
