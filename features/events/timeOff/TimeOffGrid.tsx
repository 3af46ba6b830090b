/*
 * Draws a month of absences as rows of a CSS grid. timeOffDays turns each employee into one entry
 * per day, and the memoized rows place a badge in the column of each absent working day. The
 * scrolling container sets the column template and the least width as CSS variables, which the
 * header and all rows read, so their columns line up without measuring. Entries of days, date
 * titles and columns belong together by index, so none of these lists may be filtered or reordered
 * alone.
 */
import { AddCircle12Filled, Balloon16Regular } from "@fluentui/react-icons";
import { memo, useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { weekdayOf } from "#common/calendarDays.ts";
import { weekDays } from "#common/records/timetable.ts";
import type { IconComponent } from "#core/feature.ts";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { InitialsAvatar } from "#features/files/public.ts";
import { leaveIconOf } from "#features/leave/public.ts";
import { useToday, useUrlOfPerson, type TimeOffEmployee, type useUsersTimeOffCalendar } from "#features/users/public.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { listDays } from "#kit/calendar/periods.ts";
import { lightTooltip } from "#kit/feedback/lightTooltip.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";
import { timeOffDays, type TimeOffDay } from "./days.ts";

/**
 * Also the props of TimeOffTable, so both views can be given the same object.
 */
export type TimeOffProps = {
  people: ReturnType<typeof useUsersTimeOffCalendar>;
  days: DaySpan;
  /** Shows only these leave types. */
  typeIds?: Id[];
  hasTallRows: boolean;
};

/**
 * Leaves out the year, since these texts only name a day within the month on display.
 */
const dayFormat = { day: "numeric", month: "long" } as const;
/** In pixels. */
const minDayWidth = 28;
/** Layout of the header and the rows: the name, and a column for each day. */
const gridClasses = "grid min-w-(--least) grid-cols-(--days)";

/** Shows a row for each employee and a column for each day of a month. The header and the names stay in place while scrolling. */
export function TimeOffGrid({ people, days: { first, last }, typeIds, hasTallRows }: TimeOffProps) {
  const { t } = useTranslation("events");
  const today = useToday();
  const locale = useDateLocale();
  const { list, status, search, updateSearch, load } = people;
  // Depends on the two dates instead of the span object, so a new span with the same dates does
  // not rebuild the days and everything derived from them.
  const days = useMemo(() => listDays({ first, last }), [first, last]);
  const titles = useMemo(() => days.map((day) => formatDate(parseDate(day), locale, dayFormat)), [days, locale]);
  // Goes through the leave and holidays of every listed employee, so the result is kept until an
  // input changes. The leave types are compared by identity: an equal array built anew recomputes
  // all rows.
  const rows = useMemo(() => list.map((person) => ({ person, days: timeOffDays(person, days, typeIds) })), [list, days, typeIds]);
  // Selects what appears below the header: rows, the skeleton, or a placeholder for an empty or
  // failed list. The header is outside these branches, so the search field stays usable when
  // nothing is found.
  const phase = useListPhase(list.length, status);
  const urlOf = useUrlOfPerson();
  // Row is memoized and compares its props one by one. The days and titles therefore have to come
  // from the memos above; arrays built in here would make every row render again.
  const renderRow = useCallback(
    (row: (typeof rows)[number]) => <Row key={row.person.id} {...row} url={urlOf(row.person)} titles={titles} isTall={hasTallRows} />,
    [urlOf, titles, hasTallRows],
  );

  return (
    <div
      className="flex min-h-0 flex-1 flex-col overflow-auto [--name:140px] sm:[--name:232px]"
      style={
        {
          "--days": `var(--name) repeat(${days.length}, minmax(0, 1fr))`,
          "--least": `calc(var(--name) + ${minDayWidth * days.length}px)`,
        } as object
      }
    >
      <div className={`sticky top-0 z-20 h-11 flex-none border-b border-line bg-sunken ${gridClasses}`}>
        <div className="sticky left-0 z-10 overflow-hidden border-r border-line bg-sunken">
          <SearchField
            search={search}
            onChange={updateSearch}
            placeholder={t("events:page.list.calendar.timeOffTable.head.search")}
            className="border-b-0"
          />
        </div>
        {days.map((day, index) => {
          // The header prints index + 1 as the number of the day, which is only right because the
          // grid's period starts on the first of a month.
          const isToday = day === today;
          // The name of the weekday is the last part of the translation key used below.
          const weekday = weekDays[weekdayOf(day)]!;
          return (
            <time
              key={day}
              dateTime={day}
              aria-current={isToday ? "date" : undefined}
              className={`border-line-soft pt-1.25 text-center text-[11px]/4 ${index ? "border-l" : ""} ${isToday ? "text-accent-ink shadow-[inset_0_-2px_var(--accent-mark)]" : "text-muted"}`}
            >
              <b className={`block text-xs/4 font-semibold ${isToday ? "" : "text-ink"}`}>{index + 1}</b>
              {t(`events:page.list.calendar.dayNamesShort.${weekday}`)}
            </time>
          );
        })}
      </div>
      {phase === "rows" && <LongList list={rows} renderRow={renderRow} />}
      {phase === "waiting" && <Skeleton />}
      {(phase === "empty" || phase === "failed") && (
        <div className="sticky left-0 flex flex-1 flex-col">
          <EmptyList isFailed={phase === "failed"} isFiltered onReload={load} />
        </div>
      )}
    </div>
  );
}

/** Returns a background with the lines between days and the days off, instead of an element for each day. */
function backgroundOf(days: TimeOffDay[]) {
  // Each day adds a colour that ends at its right edge, and each day but the first starts with a
  // line of one pixel. With 4 days, the second one gives a line from 25% to 25% + 1px, then its
  // own colour from 0 to 50%. CSS moves a stop that lies before its predecessor up to it, so this
  // 0 means "right after the line" and the edges stay sharp.
  const stops = days.flatMap(({ isWorkday }, index) => {
    const from = (100 * index) / days.length;
    const line = index > 0 ? [`var(--line-soft) ${from}% calc(${from}% + 1px)`] : [];
    return [...line, `${isWorkday ? "transparent" : "var(--canvas)"} 0 ${(100 * (index + 1)) / days.length}%`];
  });
  // Without an argument, join separates by commas, as the gradient requires.
  return `linear-gradient(to right, ${stops.join()})`;
}

/**
 * The days and titles have the same length and order; the url is missing if the employee's page
 * cannot be linked, and the name is then plain text.
 */
type RowProps = { person: TimeOffEmployee; url?: string | undefined; days: TimeOffDay[]; titles: string[]; isTall: boolean };

/**
 * The name, the background and the badges all share the first grid row. The background spans all
 * columns after the name, and the badges follow it in the markup, so they are painted over it.
 * Grid columns count from 1 and the name takes the first, hence the day with index 0 goes to
 * column 2. Reasons on a day off get no badge: a holiday on a free Saturday shows only the shaded
 * background.
 */
const Row = memo(function Row({ person: { name, avatar, position }, url, days, titles, isTall }: RowProps) {
  // The name needs a background of its own and a higher layer, since the badges pass beneath it
  // when the grid scrolls sideways.
  const nameClasses = "sticky left-0 z-10 flex min-w-0 items-center border-r border-line bg-surface px-2 group-hover:bg-hover sm:pl-4";
  const content = isTall ? (
    <PersonLine avatar={<InitialsAvatar text={name} fileId={avatar} />} name={name} details={position?.name} />
  ) : (
    <span className="truncate">{name}</span>
  );
  return (
    // rows outside the window are not laid out, which keeps scrolling smooth
    <li className={`group border-b border-line-soft [content-visibility:auto] hover:bg-hover ${isTall ? "h-11" : "h-8"} ${gridClasses}`}>
      {url ? (
        <PageLink to={url} className={`${nameClasses} outline-offset-[-2px]`}>
          {content}
        </PageLink>
      ) : (
        <div className={nameClasses}>{content}</div>
      )}
      <i className="col-[2/-1] row-start-1" style={{ backgroundImage: backgroundOf(days) }} />
      {days.map(
        (day, index) =>
          day.isWorkday &&
          day.reasons.length > 0 && (
            <Absence
              key={index}
              {...day}
              column={index + 2}
              continuesLeft={isSameLeave(days[index - 1], day)}
              continuesRight={isSameLeave(days[index + 1], day)}
              title={titles[index]!}
              isRowTall={isTall}
            />
          ),
      )}
    </li>
  );
});

/** Checks whether the neighbouring day belongs to the same leave. */
const isSameLeave = (neighbour: TimeOffDay | undefined, { reasons: [reason] }: TimeOffDay) =>
  !!neighbour?.isWorkday && reason?.leaveId !== undefined && neighbour.reasons[0]?.leaveId === reason.leaveId;

type AbsenceProps = Pick<TimeOffDay, "reasons"> & {
  /**
   * Number of the grid column, where 2 is the first day of the month.
   */
  column: number;
  /**
   * Only the first reasons of both days are compared, and holidays are listed before leave. A
   * holiday on Wednesday within a leave therefore ends the bar on Tuesday and a new one starts on
   * Thursday. A day off, such as a weekend, interrupts it as well.
   */
  continuesLeft: boolean;
  continuesRight: boolean;
  /**
   * The formatted date, read out before the reasons; the tooltip shows the reasons alone.
   */
  title: string;
  /**
   * Tall rows have space for the number of further reasons, compact ones show a plus icon instead.
   */
  isRowTall: boolean;
};

/**
 * Besides the colours, each entry sets the variable --edge-of, from which Absence draws the
 * outline.
 */
const colors = {
  leave: "bg-blue-bg text-blue-text [--edge-of:var(--blue-line)]",
  holiday: "bg-red-bg text-red-text [--edge-of:var(--red-line)]",
};

/**
 * Renames the prop to a capitalized variable, because JSX takes a lowercase tag for an HTML
 * element.
 */
const Pictogram = ({ icon: Icon }: { icon: IconComponent }) => <Icon fontSize={16} />;

/** Shows the first reason for an absence on a day, and the number of further ones. */
function Absence({ reasons, column, continuesLeft, continuesRight, title, isRowTall }: AbsenceProps) {
  // The cast relies on Row, which renders this only for days with at least one reason. A first
  // reason without a leave id is a holiday and gets the balloon and the red colours.
  const [{ leaveId, icon }] = reasons as [TimeOffDay["reasons"][number]];
  const extraCount = reasons.length - 1;
  const names = reasons.map((reason) => reason.title);
  // A day that continues on either side has lines only at the top and bottom, so that no vertical
  // line divides the bar. A single day is outlined all around.
  const edge =
    continuesLeft || continuesRight
      ? "shadow-[inset_0_1px_var(--edge-of),inset_0_-1px_var(--edge-of)]"
      : "shadow-[inset_0_0_0_1px_var(--edge-of)]";
  // A continued left side reaches one pixel into the preceding column to close the gap between the
  // parts. The outer ends keep a margin and rounded corners.
  const ends = `${continuesLeft ? "-ml-px" : "ml-0.5 rounded-l-sm"} ${continuesRight ? "" : "mr-0.5 rounded-r-sm"}`;
  return (
    <span
      role="img"
      aria-label={`${title}: ${names.join(", ")}`}
      style={{ gridColumn: column }}
      className={`row-start-1 flex items-center justify-center self-center ${extraCount > 0 ? "relative" : ""} ${isRowTall ? "h-6.5" : "h-5.5"} ${colors[leaveId ? "leave" : "holiday"]} ${edge} ${ends}`}
      {...lightTooltip(() => <span className="whitespace-pre-line">{names.join("\n")}</span>)}
    >
      <Pictogram icon={leaveId ? leaveIconOf({ icon }) : Balloon16Regular} />
      {extraCount > 0 &&
        (isRowTall ? (
          <em className="absolute -top-2 left-1/2 -translate-x-1/2 rounded-sm bg-gray-bg px-1 text-[11px]/4 font-semibold text-gray-text not-italic shadow-[0_0_0_1px_var(--surface)]">
            +{extraCount}
          </em>
        ) : (
          <AddCircle12Filled className="absolute -top-1 -right-0.5 rounded-full bg-surface text-gray-text" />
        ))}
    </span>
  );
}

/**
 * Always draws 12 rows of the tall height, regardless of the chosen row size.
 */
const Skeleton = () => (
  <div aria-busy className="animate-pulse">
    {Array.from({ length: 12 }, (_, index) => (
      <div key={index} className="flex h-11 items-center gap-2.5 border-b border-line-soft px-4">
        <span className="size-7 rounded-full bg-skeleton" />
        <span className="h-3 w-32 rounded-sm bg-skeleton" />
      </div>
    ))}
  </div>
);
