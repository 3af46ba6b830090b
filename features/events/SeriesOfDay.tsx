import { useMemo, type ReactNode } from "react";
import { eventEntries, type CalendarEntry, type ListedEvent } from "./occurrences.ts";

type SeriesOfDayProps = { events: ListedEvent[]; day: string; timezone: string; render: (entries: CalendarEntry[]) => ReactNode };

/** Calculates the user's events on a day, including occurrences of series, and renders them. Loaded only if there is a series. */
export const SeriesOfDay = ({ events, day, timezone, render }: SeriesOfDayProps) =>
  render(useMemo(() => eventEntries(events, { first: day, last: day }, timezone, { ownOnly: true }), [events, day, timezone]));
