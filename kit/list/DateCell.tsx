import type { DateValue } from "#core/dates/dateTime.ts";
import { tip } from "../feedback/tips.tsx";
import { fullDateTime, readMoment, writeMoment } from "../text/moments.ts";
import { PassingTime } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";

type DateCellProps = { id?: string; value: DateValue; timezone?: string };

/** How long ago something was; the tooltip tells when. */
export const DateCell = (props: DateCellProps) => drawDate({ ...props, locale: useDateLocale() });

export function drawDate({ id, value, timezone, locale }: DateCellProps & { locale: string }) {
  if (!value) return null;
  const moment = readMoment(value);
  return (
    <time
      id={id}
      className="relative block w-fit max-w-full truncate pr-px text-muted"
      {...tip(() => writeMoment(moment, locale, fullDateTime, timezone))}
    >
      {moment && <PassingTime {...{ moment, locale, timezone }} />}
    </time>
  );
}
