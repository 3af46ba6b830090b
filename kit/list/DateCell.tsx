import type { DateValue } from "#core/dates/dateTime.ts";
import { tip } from "../feedback/tips.tsx";
import { fullDateTime, parseDate, formatDate } from "../text/moments.ts";
import { PassingTime } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";

type DateCellProps = { id?: string; value: DateValue; timezone?: string };

/** Relative time with the exact time as tooltip. */
export const DateCell = (props: DateCellProps) => renderDate({ ...props, locale: useDateLocale() });

export function renderDate({ id, value, timezone, locale }: DateCellProps & { locale: string }) {
  if (!value) return null;
  const moment = parseDate(value);
  return (
    <time
      id={id}
      className="relative block w-fit max-w-full truncate pr-px text-muted"
      {...tip(() => formatDate(moment, locale, fullDateTime, timezone))}
    >
      {moment && <PassingTime {...{ moment, locale, timezone }} />}
    </time>
  );
}
