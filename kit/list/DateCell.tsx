import type { DateValue } from "#core/dates/dateTime.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { fullDateTime, readMoment, writeMoment } from "../text/moments.ts";
import { RelativeTimeText } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";

/** How long ago something was; the tooltip tells when. */
export function DateCell({ id, value, timezone }: { id?: string; value: DateValue; timezone?: string }) {
  const locale = useDateLocale();
  if (!value) return null;
  return (
    <ClampedTooltip title={() => writeMoment(readMoment(value), locale, fullDateTime, timezone)}>
      <time id={id} className="relative block w-fit max-w-full truncate text-muted">
        <RelativeTimeText value={value} timezone={timezone} />
      </time>
    </ClampedTooltip>
  );
}
