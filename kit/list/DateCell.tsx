/*
 * Renders a date as relative time with the full date and time in a tooltip. `renderDate` calls no
 * hook itself and takes the locale as an argument, so it can be called in a loop over cells;
 * `DateCell` wraps it and gets the locale from the hook.
 */
import type { DateValue } from "#core/dates/dateTime.ts";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { fullDateTime, parseDate, formatDate } from "../text/dates.ts";
import { LiveRelativeTime } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";

type DateCellProps = { id?: string; value: DateValue; timezone?: string };

/** Relative time with the exact time as tooltip. */
export const DateCell = (props: DateCellProps) => renderDate({ ...props, locale: useDateLocale() });

export function renderDate({ id, value, timezone, locale }: DateCellProps & { locale: string }) {
  if (!value) return null;
  const date = parseDate(value);
  // If parsing yields no date, the element remains but has no text.
  return (
    <time
      id={id}
      className="relative block w-fit max-w-full truncate pr-px text-muted print:whitespace-normal"
      {...lightTooltip(() => formatDate(date, locale, fullDateTime, timezone))}
    >
      {date && <LiveRelativeTime {...{ date, locale, timezone }} />}
    </time>
  );
}
