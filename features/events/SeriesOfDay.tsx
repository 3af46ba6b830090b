import { useMemo, type ReactNode } from "react";
import { eventEntries, type CalendarEntry, type ListedEvent } from "./occurrences.ts";

type SeriesOfDayProps = { events: ListedEvent[]; day: string; timezone: string; render: (entries: CalendarEntry[]) => ReactNode };

/** Shows the occurrences of recurring events on a day. The code that calculates them is loaded on demand. */
export const SeriesOfDay = ({ events, day, timezone, render }: SeriesOfDayProps) =>
  render(useMemo(() => eventEntries(events, { first: day, last: day }, timezone, true), [events, day, timezone]));
