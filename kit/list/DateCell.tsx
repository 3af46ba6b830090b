import type { DateValue } from "#core/dates/dateTime.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { fullDateTime, readMoment, writeMoment } from "../text/moments.ts";
import { writeRelativeTime } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";

/** How long ago something was; the tooltip tells when. */
export function DateCell({ id, value, timezone }: { id?: string; value: DateValue; timezone?: string }) {
  const locale = useDateLocale();
  if (!value) return null;
  const moment = readMoment(value);
  return (
    <ClampedTooltip title={() => writeMoment(moment, locale, fullDateTime, timezone)}>
      <time id={id} className="relative block w-fit max-w-full truncate text-muted">
        {moment && writeRelativeTime(moment, locale, timezone)}
      </time>
    </ClampedTooltip>
  );
}
