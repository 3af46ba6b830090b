import { useMemo } from "react";
import { parseDate, formatDate } from "../text/dates.ts";
import { useDateLocale } from "../text/useDateLocale.ts";
import { arrowKeys } from "./arrowKeys.ts";
import { MonthGrid } from "./MonthGrid.tsx";
import type { CalendarView } from "./periods.ts";
import { TimeGrid } from "./TimeGrid.tsx";
import type { GridProps, DateFormatters } from "./types.ts";
import { useClock } from "./useClock.ts";
import { useSwipe } from "./useSwipe.ts";

type CalendarProps = Omit<GridProps, "format" | "today"> & {
  view: CalendarView;
  /** Time zone in which times are displayed. */
  timezone: string;
  /** Moves by a number of periods. */
  onMovePeriod: (by: number) => void;
  label?: string;
};

const dayFormat = { weekday: "long", day: "numeric", month: "long", year: "numeric" } as const;
const timeFormat = { hour: "2-digit", minute: "2-digit" } as const;

/** Calendar with a month, week or day view. */
export function Calendar({ view, timezone, onMovePeriod, label, ...grid }: CalendarProps) {
  const locale = useDateLocale();
  const now = useClock(timezone);
  const today = now.slice(0, 10);
  const swipe = useSwipe(onMovePeriod);
  const format = useMemo<DateFormatters>(
    () => ({
      day: (day) => formatDate(parseDate(day), locale, dayFormat),
      time: (time) => formatDate(parseDate(time), locale, timeFormat),
    }),
    [locale],
  );
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- handles key events of its entries
    <section
      aria-label={label}
      tabIndex={-1}
      {...swipe}
      // In the month view, Page Up and Page Down change the period. The other views scroll.
      onKeyDown={arrowKeys(view === "month" ? onMovePeriod : undefined)}
      className="flex min-h-0 flex-1 flex-col outline-none"
    >
      {view === "month" ? (
        <MonthGrid {...grid} {...{ format, today }} />
      ) : (
        <TimeGrid key={view} {...grid} {...{ format, today, now, view }} />
      )}
    </section>
  );
}
