import { useEffectEvent, useLayoutEffect, useMemo, useRef } from "react";
import { weekdayOf } from "#common/calendarDays.ts";
import { BlockEntry, LineEntry, lineHeight } from "./entries.tsx";
import { isOnDay } from "./items.ts";
import { MoreButton } from "./MoreButton.tsx";
import { listDays, shownDays } from "./periods.ts";
import { countHidden, layOutHours, layOutRows, sortItems } from "./layout.ts";
import type { GridProps } from "./types.ts";

const hourHeight = 48;
const hours = Array.from({ length: 24 }, (_, index) => index);
/** Maximum number of all-day rows. */
const maxRows = 4;
const workStartHour = 8;

const dayInMs = 86_400_000;
/** Entries of a day or longer are displayed as all-day entries. */
const isLong = ({ start, end, isAllDay }: { start: string; end: string; isAllDay: boolean }) =>
  isAllDay || Date.parse(`${end}Z`) - Date.parse(`${start}Z`) >= dayInMs;

/** Week or day view: all-day entries above the hours. */
export function TimeGrid({ items, day, now, dayNames, format, onShowDay, view }: GridProps & { now: string; view: "week" | "day" }) {
  const days = useMemo(() => listDays(shownDays(view, day)), [view, day]);
  const [allDayBars, columns] = useMemo(() => {
    const timed = items.filter((item) => !isLong(item));
    return [
      layOutRows(sortItems(items.filter(isLong)), days),
      days.map((one) => ({
        day: one,
        blocks: layOutHours(
          timed.filter((item) => isOnDay(item, one)),
          one,
        ),
      })),
    ];
  }, [items, days]);
  const rows = Math.min(maxRows, Math.max(0, ...allDayBars.map(({ row }) => row + 1)));
  const hidden = countHidden(allDayBars, rows, days.length);
  const hasHidden = hidden.some((count) => count > 0);
  const today = now.slice(0, 10);
  const minutes = Number(now.slice(11, 13)) * 60 + Number(now.slice(14));
  const hasToday = days.includes(today);

  const scroller = useRef<HTMLDivElement>(null);
  const showNow = useEffectEvent(() => {
    const element = scroller.current!;
    const from = (workStartHour - 0.5) * hourHeight;
    const nowTop = (minutes / 60) * hourHeight;
    const isNowVisible = nowTop >= from + hourHeight / 2 && nowTop < from + element.clientHeight - 4 * hourHeight;
    element.scrollTop = view === "day" && hasToday && !isNowVisible ? nowTop - 2 * hourHeight : from;
  });
  const first = days[0];
  // Resets the scroll position when the period changes.
  useLayoutEffect(() => void (first && showNow()), [first]);

  const grid = { gridTemplateColumns: `var(--clock) repeat(${days.length}, minmax(0, 1fr))` };
  return (
    <div
      ref={scroller}
      className="min-h-0 flex-1 scroll-pt-40 [overflow-anchor:none] overflow-x-hidden overflow-y-auto [--clock:44px] sm:[--clock:56px]"
    >
      <div className="sticky top-0 z-20 border-b border-line bg-surface">
        <div className="grid items-center border-b border-line bg-sunken py-1.5 text-xs font-semibold text-muted" style={grid}>
          <span />
          {days.map((date) => {
            const name = dayNames[weekdayOf(date)]!;
            const isToday = date === today;
            return (
              <time
                key={date}
                dateTime={date}
                aria-label={format.day(date)}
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
          })}
        </div>
        {rows > 0 && (
          <div
            className={`grid py-0.75 ${view === "week" ? "max-sm:[&_[role=img]]:hidden" : ""}`}
            style={{ ...grid, gridTemplateRows: `repeat(${rows}, ${lineHeight}px)` }}
          >
            {allDayBars
              .filter(({ row }) => row < rows)
              .map((bar) => (
                <LineEntry
                  key={bar.item.key}
                  bar={bar}
                  rowOffset={0}
                  columnOffset={1}
                  time={format.time(bar.item.start)}
                  day={format.day(bar.item.start.slice(0, 10))}
                />
              ))}
            {hasHidden &&
              hidden.map(
                (count, index) =>
                  count > 0 && (
                    <span key={days[index]} className="flex" style={{ gridColumn: index + 2, gridRow: rows + 1 }}>
                      <MoreButton count={count} day={days[index]!} format={format} onShowDay={onShowDay} />
                    </span>
                  ),
              )}
          </div>
        )}
      </div>
      <div className="relative grid" style={{ ...grid, height: 24 * hourHeight }}>
        <div aria-hidden className="text-right text-[11px]/4 text-muted">
          {hours.map((one) => (
            <span key={one} className="block -translate-y-2 pr-1 sm:pr-2" style={{ height: hourHeight }}>
              {one > 0 && !(hasToday && Math.abs(minutes - one * 60) < 15) && format.time(`${days[0]} ${String(one).padStart(2, "0")}:00`)}
            </span>
          ))}
        </div>
        {columns.map(({ day: date, blocks }) => (
          <div
            key={date}
            className={`relative border-l border-line-soft ${weekdayOf(date) > 4 ? "bg-sunken" : ""}`}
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
          <div className="pointer-events-none absolute inset-x-0 grid h-0" style={{ ...grid, top: (minutes / 60) * hourHeight }}>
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
