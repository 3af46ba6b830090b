import type { DateValue } from "#core/dates/dateTime.ts";
import { fullDateTime, readMoment, writeMoment } from "../text/moments.ts";
import { RelativeTimeText } from "../text/RelativeTimeText.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";
import { Tip } from "./Tip.tsx";

/** How long ago something was; the tooltip tells when. */
export function DateCell({ id, value, timezone }: { id?: string; value: DateValue; timezone?: string }) {
  const locale = useDateLocale();
  if (!value) return null;
  return (
    <Tip title={() => writeMoment(readMoment(value), locale, fullDateTime, timezone)}>
      <time id={id} className="relative block w-fit max-w-full truncate text-muted">
        <RelativeTimeText value={value} timezone={timezone} />
      </time>
    </Tip>
  );
}
