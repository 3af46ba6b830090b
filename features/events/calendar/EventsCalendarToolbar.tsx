/*
 * Renders the tools of the calendar page, without any state of the calendar: the current values
 * come in as props, and each click goes back through a callback. The switches for the type and the
 * absence view have two forms, icons on wide windows and menu items on narrower ones, and `isWide`
 * makes sure that just one form is shown. Permissions decide whether absences and the button for a
 * new event are offered.
 */
import {
  Add20Regular,
  ArrowClockwise20Regular,
  Calendar20Regular,
  CalendarPerson20Regular,
  CalendarToday20Regular,
  ChevronLeft20Regular,
  ChevronRight20Regular,
  Filter20Filled,
  Filter20Regular,
  Grid20Regular,
  Table20Regular,
} from "@fluentui/react-icons";
import { memo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { calendarViews, type CalendarView } from "#kit/calendar/periods.ts";
import { ViewSwitcher } from "#kit/list/ViewSwitcher.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useWindowSteps } from "#kit/menu/useWindowSteps.ts";
import { IconSwitcher } from "./IconSwitcher.tsx";
import { TimeOffRowsMenu } from "../timeOff/TimeOffRowsMenu.tsx";

/**
 * The union type is derived from the array, so a new value has to be added in one place, and the
 * type checker then finds the icons that lack it. The order here is also the order of the buttons
 * and menu items.
 */
export const calendarTypes = ["timeOff", "events"] as const;
export type CalendarType = (typeof calendarTypes)[number];
export const timeOffViews = ["table", "grid"] as const;
export type TimeOffView = (typeof timeOffViews)[number];

/**
 * `view` belongs to the events, while `timeOffView` and `hasTallRows` concern the absences. All
 * are passed regardless of `type`, and the toolbar uses those that fit it.
 */
type EventsCalendarToolbarProps = {
  type: CalendarType;
  view: CalendarView;
  timeOffView: TimeOffView;
  hasTallRows: boolean;
  isFiltered: boolean;
  isLoading: boolean;
  onSelectType: (type: CalendarType) => void;
  onSelectView: (view: CalendarView) => void;
  onSelectTimeOffView: (view: TimeOffView) => void;
  onSelectTallRows: (hasTallRows: boolean) => void;
  onToday: () => void;
  /** Moves forward by a number of days, weeks or months, or back if it is negative. */
  onStep: (periods: number) => void;
  onToggleFilter: () => void;
  onReload: () => void;
};

const typeIcons = { timeOff: <CalendarPerson20Regular />, events: <Calendar20Regular /> };
const viewIcons = { table: <Table20Regular />, grid: <Grid20Regular /> };

/**
 * `memo` compares the props by identity, so the callbacks need to stay the same functions between
 * renders for it to have an effect.
 */
export const EventsCalendarToolbar = memo(function EventsCalendarToolbar(props: EventsCalendarToolbarProps) {
  const { type, view, timeOffView, hasTallRows, isFiltered, isLoading } = props;
  const { t } = useTranslation("events");
  const can = useCan();
  const isWide = useWindowSteps()("xl");
  const canReadPeople = can("users.module.read");
  const isTimeOff = type === "timeOff";
  const texts = "events:components";

  // Builds a menu item whose tooltip repeats its text. `options` is spread last, so it can replace
  // any default, including the type.
  const item = (text: string, icon: ReactElement, action: () => void, options: Partial<ActionsMenuItem> = {}): ActionsMenuItem => ({
    type: "action",
    text,
    tooltip: text,
    icon,
    action,
    ...options,
  });
  // Adds the translation to `item`: the name is the last part of the key, so "nextDate" needs a
  // text under `buttons.title`.
  const tool = (name: string, ...rest: [ReactElement, () => void, Partial<ActionsMenuItem>]) =>
    item(t(`${texts}.buttons.title.${name}`), ...rest);
  const divider: ActionsMenuItem = { type: "divider" };
  // The table of absences may cover any period, so "today", "back" and "forward" are hidden there.
  // They stay for the grid and for the events.
  const stepOptions = { show: !isTimeOff || timeOffView === "grid" };
  // Without the permission to read people just "events" remains, and a switch with one choice is
  // pointless, so both forms of it are hidden below.
  const types = calendarTypes.filter((one) => one === "events" || canReadPeople);
  const nameOfType = (one: CalendarType) => t(`${texts}.calendarType.tooltip.${one}`);
  const nameOfView = (one: TimeOffView) => t(`${texts}.timeOffCalendarView.tooltip.${one}`);

  // Items that don't apply are kept in the array with `show: false` instead of being left out. The
  // step of -1 or 1 has no unit here, since the page decides whether it means days, weeks or
  // months.
  const items: ActionsMenuItem[] = [
    ...timeOffViews.map((one) =>
      item(nameOfView(one), viewIcons[one], () => props.onSelectTimeOffView(one), { show: isTimeOff && !isWide }),
    ),
    divider,
    ...types.map((one) => item(nameOfType(one), typeIcons[one], () => props.onSelectType(one), { show: canReadPeople && !isWide })),
    divider,
    tool("currentDay", <CalendarToday20Regular />, props.onToday, { ...stepOptions, separate: "xl" }),
    tool("previousDate", <ChevronLeft20Regular />, () => props.onStep(-1), { ...stepOptions, separate: "lg" }),
    tool("nextDate", <ChevronRight20Regular />, () => props.onStep(1), { ...stepOptions, separate: "lg" }),
    tool("toggleFilter", isFiltered ? <Filter20Filled /> : <Filter20Regular />, props.onToggleFilter, {
      separate: "xl",
      animate: "pulse",
      isAnimate: isFiltered,
    }),
    tool("reloadList", <ArrowClockwise20Regular />, props.onReload, {
      separate: "xl",
      animate: "spin",
      isAnimate: isLoading,
      isDisabled: isLoading,
    }),
    {
      ...tool("newEvent", <Add20Regular />, () => {}, { separate: "xl", color: "primary", show: can("events.module.write") }),
      type: "url",
      // The entry is a link, not an action. `type` and `url` come after the spread, so they
      // replace the "action" type that `tool` sets, and the empty function is there just because
      // `tool` requires one.
      url: () => "/calendar/new",
    },
  ];

  // The first control depends on the type: the height of the rows for absences, or the month, week
  // and day views for events. The icon switchers appear from the "xl" width, exactly where their
  // menu items above are hidden.
  return (
    <>
      {isTimeOff ? (
        <TimeOffRowsMenu hasTallRows={hasTallRows} onChange={props.onSelectTallRows} />
      ) : (
        <ViewSwitcher
          list={calendarViews.map((value) => ({ value }))}
          currentView={view}
          handleChangeView={(next) => props.onSelectView(next as CalendarView)}
        />
      )}
      {isWide && isTimeOff && (
        <IconSwitcher
          options={timeOffViews}
          selected={timeOffView}
          icons={viewIcons}
          nameOf={nameOfView}
          onSelect={props.onSelectTimeOffView}
        />
      )}
      {isWide && canReadPeople && (
        <IconSwitcher options={types} selected={type} icons={typeIcons} nameOf={nameOfType} onSelect={props.onSelectType} />
      )}
      <ActionsMenu color="white" items={items} />
    </>
  );
});
