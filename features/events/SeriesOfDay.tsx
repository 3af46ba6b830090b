import { useMemo, type ReactNode } from "react";
import { eventEntries, type CalendarEntry, type ListedEvent } from "./occurrences.ts";

type SeriesOfDayProps = { events: ListedEvent[]; day: string; timezone: string; draw: (entries: CalendarEntry[]) => ReactNode };

/** What takes place on a day of events that repeat. To know when takes much code, which comes with this. */
export const SeriesOfDay = ({ events, day, timezone, draw }: SeriesOfDayProps) =>
  draw(useMemo(() => eventEntries(events, { first: day, last: day }, timezone, true), [events, day, timezone]));
