/*
 * Draws one or seven days as columns of hours, with a sticky header for dates and long entries.
 * Entries are split by duration: long ones get rows across the days, as in the month, and the
 * others become blocks in the column of each day they touch. Vertical positions derive from the
 * height of an hour, and the header, the hours and the line for the current time share one column
 * template so that they stay aligned. The scroll position is set when the first day shown changes.
 */
import { useEffectEvent, useLayoutEffect, useMemo, useRef, type CSSProperties } from "react";
import { weekdayOf } from "#common/calendarDays.ts";
import { BlockEntry, LineEntry, rowHeight } from "./entries.tsx";
import { isOnDay } from "./items.ts";
import { MoreButton } from "./MoreButton.tsx";
import { listDays, shownDays } from "./periods.ts";
import { countHidden, layOutHours, layOutRows, sortItems, type Line } from "./layout.ts";
import type { GridProps } from "./types.ts";

/**
 * Height in pixels of an hour. Blocks, grid lines, the current time and scrolling all depend on
 * it.
 */
const hourHeight = 48;
const hours = Array.from({ length: 24 }, (_, hour) => hour);
/** Maximum number of all-day rows. */
const maxRows = 4;
const workStartHour = 8;
/** Maximum height in pixels of the sticky header with dates and all-day entries. */
const maxHeaderHeight = 4 * hourHeight;
const dayInMs = 86_400_000;

/**
 * `now` is "yyyy-MM-dd HH:mm" in the displayed time zone. Its parts are read by position.
 */
type TimeGridProps = GridProps & { now: string; view: "week" | "day" };

/** Entries of a day or longer are displayed as all-day entries. */
const isLong = ({ start, end, isAllDay }: { start: string; end: string; isAllDay: boolean }) =>
  isAllDay || Date.parse(`${end}Z`) - Date.parse(`${start}Z`) >= dayInMs;

/** Week or day view: all-day entries above the hours. */
export function TimeGrid({ items, day, today, now, dayNames, format, onShowDay, view }: TimeGridProps) {
  const days = useMemo(() => listDays(shownDays(view, day)), [view, day]);
  const [allDayLines, columns] = useMemo(() => {
    const timed = items.filter((item) => !isLong(item));
    // An entry that crosses midnight is laid out once per day. A shift from 22:00 to 06:00 lasts 8
    // hours, so it is not long and appears in two columns.
    const blocksOf = (date: string) =>
      layOutHours(
        timed.filter((item) => isOnDay(item, date)),
        date,
      );
    return [layOutRows(sortItems(items.filter(isLong)), days), days.map((date) => ({ date, blocks: blocksOf(date) }))];
  }, [items, days]);
  const hasToday = days.includes(today);
  // At "2027-03-10 09:30" this is 9 * 60 + 30 = 570 minutes, which puts the line at 570 / 60 * 48
  // = 456 pixels.
  const minutesNow = Number(now.slice(11, 13)) * 60 + Number(now.slice(14));
  const nowTop = (minutesNow / 60) * hourHeight;

  const scroller = useRef<HTMLDivElement>(null);
  /** Scrolls to the start of work. The day view scrolls to the current time instead if it would not be visible otherwise. */
  const resetScroll = useEffectEvent(() => {
    const element = scroller.current!;
    // Half an hour before work starts: 7.5 * 48 = 360 pixels.
    const workTop = (workStartHour - 0.5) * hourHeight;
    // Visible means from 08:00 (384 pixels) down to the lower edge, less the tallest possible
    // header. With a client height of 600, the limit is 360 + 600 - 192 = 768, or 16:00.
    const isNowVisible = nowTop >= workTop + hourHeight / 2 && nowTop < workTop + element.clientHeight - maxHeaderHeight;
    // Leaves two hours above the current time. At 20:00 that is 960 - 96 = 864. Shortly after
    // midnight the result is negative, which the browser treats as 0.
    element.scrollTop = view === "day" && hasToday && !isNowVisible ? nowTop - 2 * hourHeight : workTop;
  });
  // A string rather than the `days` array, because selecting another day of the same week creates
  // a new array but must not move the scroll position.
  const firstDay = days[0];
  // Runs before the browser paints, so the grid does not flash at midnight first. The effect event
  // reads the latest time without making each tick of the clock scroll the view. Switching between
  // week and day also resets the position, since Calendar gives each view its own key.
  useLayoutEffect(() => resetScroll(), [firstDay]);

  const gridStyle = { gridTemplateColumns: `var(--clock) repeat(${days.length}, minmax(0, 1fr))` };
  return (
    <div
      ref={scroller}
      className="min-h-0 flex-1 scroll-pt-40 [overflow-anchor:none] overflow-x-hidden overflow-y-auto [--clock:44px] sm:[--clock:56px]"
    >
      <div className="sticky top-0 z-20 border-b border-line bg-surface">
        <div className="grid items-center border-b border-line bg-sunken py-1.5 text-xs font-semibold text-muted" style={gridStyle}>
          <span />
          {days.map((date) => (
            <DayHeading key={date} date={date} name={dayNames[weekdayOf(date)]!} label={format.day(date)} isToday={date === today} />
          ))}
        </div>
        <AllDayRows lines={allDayLines} {...{ days, gridStyle, format, onShowDay }} hidesIconsOnPhones={view === "week"} />
      </div>
      <div className="relative grid" style={{ ...gridStyle, height: 24 * hourHeight }}>
        <div aria-hidden className="text-right text-[11px]/4 text-muted">
          {hours.map((hour) => {
            // Hides an hour that the label of the current time would overlap. At 09:50 the
            // distance to 10:00 is 10 minutes, so "10:00" is left out.
            const isCoveredByNow = hasToday && Math.abs(minutesNow - hour * 60) < 15;
            return (
              <span key={hour} className="block -translate-y-2 pr-1 sm:pr-2" style={{ height: hourHeight }}>
                {hour > 0 && !isCoveredByNow && format.time(`${firstDay} ${String(hour).padStart(2, "0")}:00`)}
              </span>
            );
          })}
        </div>
        {columns.map(({ date, blocks }) => (
          <div
            key={date}
            className={`relative border-l border-line-soft ${isWeekend(date) ? "bg-sunken" : ""}`}
            style={{ backgroundImage: `repeating-linear-gradient(var(--line-soft) 0 1px, transparent 1px ${hourHeight}px)` }}
          >
            {blocks.map((block) => (
              <BlockEntry
                key={block.item.key}
                {...{ block, hourHeight }}
                time={format.time(block.item.start)}
                day={format.day(block.item.start.slice(0, 10))}
                isDayView={view === "day"}
              />
            ))}
          </div>
        ))}
        {hasToday && (
          <div className="pointer-events-none absolute inset-x-0 grid h-0" style={{ ...gridStyle, top: nowTop }}>
            <span className="relative z-2 mr-1 h-4 -translate-y-2 justify-self-end rounded-sm bg-accent px-1 text-[11px]/4 font-semibold text-on-accent">
              {format.time(now)}
            </span>
            <i className="z-2 -mt-px h-0.5 bg-accent-mark" style={{ gridColumn: days.indexOf(today) + 2 }} />
          </div>
        )}
      </div>
    </div>
  );
}

/**
 * Weekdays count from Monday as 0, so 5 and 6 are Saturday and Sunday.
 */
const isWeekend = (date: string) => weekdayOf(date) > 4;

type DayHeadingProps = { date: string; name: GridProps["dayNames"][number]; label: string; isToday: boolean };

const DayHeading = ({ date, name, label, isToday }: DayHeadingProps) => (
  <time
    dateTime={date}
    aria-label={label}
    aria-current={isToday ? "date" : undefined}
    className={`flex min-w-0 items-center gap-x-1.5 px-0.5 max-md:flex-col sm:px-2 ${isToday ? "text-accent-ink" : ""}`}
  >
    <b
      className={`h-6 min-w-6.5 rounded-sm px-1 text-center text-base/6 font-semibold ${isToday ? "shadow-[inset_0_0_0_1px_var(--accent-focus)]" : "text-ink"}`}
    >
      {Number(date.slice(8))}
    </b>
    <span className="truncate max-md:hidden">{name.long}</span>
    <span className="md:hidden">{name.short}</span>
  </time>
);

type AllDayRowsProps = Pick<GridProps, "format" | "onShowDay"> & {
  lines: Line[];
  days: string[];
  /** Style that sets the columns: one for the hours, and one for each day. */
  gridStyle: CSSProperties;
  hidesIconsOnPhones: boolean;
};

/** All-day entries, with a row for the number of hidden ones. */
function AllDayRows({ lines, days, gridStyle, format, onShowDay, hidesIconsOnPhones }: AllDayRowsProps) {
  // Rows count from 0, so a highest row of 5 means six rows, cut to 4. The extra 0 covers an empty
  // list, for which `Math.max` would otherwise return -Infinity.
  const rowCount = Math.min(maxRows, Math.max(0, ...lines.map(({ row }) => row + 1)));
  // Without long entries the header keeps no empty band.
  if (!rowCount) return null;
  return (
    <div
      className={`grid py-0.75 ${hidesIconsOnPhones ? "max-sm:[&_[role=img]]:hidden" : ""}`}
      style={{ ...gridStyle, gridTemplateRows: `repeat(${rowCount}, ${rowHeight}px)` }}
    >
      {lines
        .filter(({ row }) => row < rowCount)
        .map((line) => (
          <LineEntry
            key={line.item.key}
            line={line}
            rowOffset={0}
            columnOffset={1}
            time={format.time(line.item.start)}
            day={format.day(line.item.start.slice(0, 10))}
          />
        ))}
      {countHidden(lines, rowCount, days.length).map(
        (count, index) =>
          count > 0 && (
            <span key={days[index]} className="flex" style={{ gridColumn: index + 2, gridRow: rowCount + 1 }}>
              <MoreButton count={count} day={days[index]!} {...{ format, onShowDay }} />
            </span>
          ),
      )}
    </div>
  );
}
