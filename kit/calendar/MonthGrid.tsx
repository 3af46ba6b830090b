/*
 * Lays out the weeks around a month and decides from the measured size what each day can show.
 * Entries are sorted once, then placed in rows week by week, and each week draws those rows on a
 * CSS grid behind which the day cells span the full height. The height sets how many rows are
 * visible, with a count for the rest. A narrow width replaces the titled entries with marks.
 */
import { memo, useMemo } from "react";
import { useSize } from "../charts/useSize.ts";
import { DayMarks } from "./DayMarks.tsx";
import { LineEntry, rowHeight } from "./entries.tsx";
import { MoreButton } from "./MoreButton.tsx";
import { listDays, shownDays } from "./periods.ts";
import { countHidden, layOutRows, sortItems, type Line } from "./layout.ts";
import type { GridProps } from "./types.ts";

/** Height in pixels of the day's number. */
const headHeight = 28;
/** Height in pixels of a week's border, with the gap above. */
const borderHeight = 2;
/** Minimum number of entries visible per day. In a window without enough height for them, the month scrolls. */
const minRows = 2;
/** Minimum width in pixels of a day with titles. */
const minDayWidth = 80;

/** Six weeks, with as many entries per day as fit. */
export function MonthGrid({ items, day, today, dayNames, format, onShowDay }: GridProps) {
  const { ref, height, width } = useSize<HTMLDivElement>();
  // Titles need 7 * 80 = 560 pixels. A width of 0 counts as wide.
  const isNarrow = width > 0 && width < 7 * minDayWidth;
  // A height of 900 gives 150 per week, less 28 and 2, so 120 / 24 = 5 rows. A height of 0 gives a
  // negative number, which the minimum raises to 2.
  const rowCount = Math.max(minRows, Math.floor((height / 6 - headHeight - borderHeight) / rowHeight));
  // Serves as the memo key in place of `day`, so selecting another day of the same month does not
  // repeat the layout.
  const month = day.slice(0, 7);
  const weeks = useMemo(() => {
    const days = listDays(shownDays("month", `${month}-01`));
    const sorted = sortItems(items);
    return Array.from({ length: 6 }, (_, week) => {
      const weekDays = days.slice(7 * week, 7 * week + 7);
      // Rows are assigned per week, so an entry that spans two weeks can sit in a different row in
      // each.
      return { days: weekDays, lines: layOutRows(sorted, weekDays) };
    });
  }, [items, month]);

  return (
    <>
      <div className="grid h-8 flex-none grid-cols-7 items-center border-b border-line bg-sunken text-xs font-semibold text-muted">
        {dayNames.map(({ long, short }) => (
          <span key={long} className="truncate px-1 sm:px-2">
            <span className="max-sm:hidden">{long}</span>
            <span className="sm:hidden">{short}</span>
          </span>
        ))}
      </div>
      <div ref={ref} className="flex min-h-0 flex-1 flex-col overflow-x-hidden overflow-y-auto">
        {weeks.map(({ days, lines }) => (
          <Week
            key={days[0]}
            {...{ days, lines, rowCount, month, isNarrow, format, onShowDay }}
            today={days.includes(today) ? today : ""}
          />
        ))}
      </div>
    </>
  );
}

type WeekProps = Pick<GridProps, "format" | "onShowDay"> & {
  days: string[];
  /** Today's date. Empty if the week does not contain it, so that only one or two weeks re-render at midnight. */
  today: string;
  lines: Line[];
  rowCount: number;
  /**
   * As "yyyy-MM", compared with the start of each date to grey out days of the neighbouring
   * months.
   */
  month: string;
  isNarrow: boolean;
};

/**
 * Memoized, which pays off as long as the props keep their identity: `days` and `lines` come from
 * the memo above, while a new `onShowDay` function on each render would re-render all weeks.
 */
const Week = memo(function Week({ days, lines, rowCount, month, isNarrow, today, format, onShowDay }: WeekProps) {
  const hiddenCounts = countHidden(lines, rowCount, days.length);
  return (
    <div
      className="relative grid flex-1 grid-cols-7 overflow-hidden not-first:border-t not-first:border-line-soft"
      style={{
        gridTemplateRows: `${headHeight}px repeat(${rowCount}, ${rowHeight}px) 1fr`,
        minHeight: headHeight + minRows * rowHeight + borderHeight,
      }}
    >
      {days.map((day, column) => {
        const isToday = day === today;
        const isOtherMonth = !day.startsWith(month);
        let numberClassName = isOtherMonth ? "text-faint" : "text-ink";
        if (isToday) numberClassName = "min-w-5 text-center text-accent-ink shadow-[inset_0_0_0_1px_var(--accent-focus)]";
        // `from` and `to` are both inclusive, so an entry over columns 1 to 3 leaves a mark in
        // each of the three days.
        const dayLines = isNarrow ? lines.filter(({ from, to }) => from <= column && column <= to) : [];
        // Each day's cell is followed by the entries that start on it, so the keyboard order runs
        // day by day. The grid position comes from explicit rows and columns, not from this order.
        return [
          <div
            key={day}
            style={{ gridColumn: column + 1, gridRow: "1 / -1" }}
            className={`relative flex min-w-0 items-start px-1 pt-1 not-first:border-l not-first:border-line-soft ${isNarrow ? "flex-col" : "justify-between"} ${isOtherMonth ? "bg-sunken" : ""}`}
          >
            <time
              dateTime={day}
              aria-label={format.day(day)}
              aria-current={isToday ? "date" : undefined}
              className={`h-5 rounded-sm px-1 text-xs/5 ${isOtherMonth ? "font-medium" : "font-semibold"} ${numberClassName}`}
            >
              {Number(day.slice(8))}
            </time>
            {dayLines.length > 0 && <DayMarks lines={dayLines} {...{ day, format, onShowDay }} />}
            {!isNarrow && hiddenCounts[column]! > 0 && <MoreButton count={hiddenCounts[column]!} {...{ day, format, onShowDay }} />}
          </div>,
          ...lines
            .filter(({ from, row }) => !isNarrow && from === column && row < rowCount)
            .map((line) => (
              <LineEntry
                key={line.item.key}
                line={line}
                rowOffset={1}
                time={format.time(line.item.start)}
                day={format.day(line.item.start.slice(0, 10))}
              />
            )),
        ];
      })}
    </div>
  );
});
