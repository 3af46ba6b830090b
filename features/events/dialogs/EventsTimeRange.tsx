import { useTimezone } from "#core/hooks/useTimezone.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { isSameDay, parseDate } from "#kit/text/dates.ts";

type EventsTimeRangeProps = { start?: string | null; end?: string | null };

/** Shows the time of an event in the user's time zone, in two lines if it ends on another day. */
export function EventsTimeRange({ start, end }: EventsTimeRangeProps) {
  const { timezone } = useTimezone();
  if (!start || !end) return null;
  const [startDate, endDate] = [parseDate(start), parseDate(end)];
  if (!startDate || !endDate) return null;
  if (isSameDay(startDate, endDate, timezone)) return <DateRangeText {...{ start, end, timezone }} />;
  return [start, end].map((value) => (
    <span key={value} className="block">
      <DateTimeText {...{ value, timezone }} />
    </span>
  ));
}
