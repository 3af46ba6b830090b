import { useCallback, useEffect, useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { generatedTimes, timesFromStart, type Times } from "#common/recurrence.ts";
import { mapOccurrences, occurrenceAt } from "#common/recurrenceMoves.ts";
import { parseLocalTime } from "#common/localTime.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useEventRefresh } from "./requests.ts";
import { hasMembers, useEventById, type EventEntry } from "./store.ts";

/** The event in a URL, or one occurrence of a series. */
export type EventQuery = {
  eventId: Id;
  /** In UTC. */
  start?: string | null | undefined;
  end?: string | null | undefined;
  /** Id of a changed occurrence, since another one may start at the same time. */
  child?: Id | null | undefined;
};

/** An event in its dialog. For a series, `item` has the time and the changes of one occurrence. */
export type OpenedEvent = {
  item: EventEntry;
  /** The series to which `item` belongs. */
  series?: EventEntry;
  /** The stored times of an occurrence, by which the service finds it. */
  occurrenceTimes?: Times;
  /** The times according to the recurrence rule, even if the occurrence was moved. */
  planned: Times;
};

const isTime = (text?: string | null): text is string => !!text && !Number.isNaN(parseLocalTime(text));

/** Returns the first occurrence that was not deleted. */
function firstTimes(series: EventEntry): Times | undefined {
  const deletedStarts = new Set(series.exclude);
  return timesFromStart(series, deletedStarts.size + 1).find(({ start }) => !deletedStarts.has(start));
}

/** Returns the event for a URL, or undefined if it was deleted. @internal */
export function findOpened(event: EventEntry, { start, end, child: childId }: Omit<EventQuery, "eventId">): OpenedEvent | undefined {
  const { children } = event;
  if (!event.recurrence) return { item: event, planned: event };
  const times = isTime(start) && isTime(end) ? { start, end } : firstTimes(event);
  if (!times) return undefined;
  const changed = children?.find((one) => (childId ? one.id === childId : one.childrenStartDate === times.start));
  if (changed) {
    const { childrenStartDate, childrenEndDate } = changed;
    return {
      item: { ...changed, recurrence: event.recurrence, calendarAccount: event.calendarAccount } as EventEntry,
      series: event,
      occurrenceTimes: { start: changed.start, end: changed.end },
      planned: { start: childrenStartDate!, end: childrenEndDate! },
    };
  }
  if (childId || event.exclude?.includes(times.start) || !occurrenceAt(event, times.start)) return undefined;
  return { item: { ...event, ...times }, series: event, occurrenceTimes: times, planned: times };
}

/**
 * Like `findOpened`, but also finds the `previous` occurrence after others have moved the series (its third occurrence remains the third)
 * or split it. `continued` is the series, or the single event, that then contains the later occurrences.
 */
export function findOccurrence(event: EventEntry, query: Omit<EventQuery, "eventId">, previous?: OpenedEvent): OpenedEvent | undefined {
  const found = findOpened(event, query);
  if (found) return found;
  // links of other clients contain the current time of a changed occurrence
  const changed = !previous && !query.child && event.children?.find(({ start }) => start === query.start);
  if (changed) return findOpened(event, { child: changed.id });
  const { continued } = event;
  // without a previous occurrence, only the times in the query can identify it, and a single event would match any times
  if (!previous?.series) return continued?.recurrence ? findOpened(continued, query) : undefined;
  const { series, planned } = previous;
  const moved = mapOccurrences(series, event, [planned.start]).get(planned.start);
  if (moved) return findOpened(event, moved);
  if (!continued) return undefined;
  // a single event replaces all following occurrences
  if (!continued.recurrence) return findOpened(continued, query);
  // removes the occurrences that stayed in `event` from the previous series, since the continued series starts after them
  const remainingCount = generatedTimes(event, { start: event.start, end: event.lastEnd! }).length;
  const firstMoved = generatedTimes(series, { start: series.start, end: planned.start })[remainingCount];
  return findOccurrence(continued, query, { ...previous, series: { ...series, ...firstMoved } });
}

/** Returns the current state of the event in the URL. Forms need it `withMembers`. */
export function useOpenedEvent(query: EventQuery, { withMembers }: { withMembers: boolean }) {
  const [eventId, setEventId] = useState(query.eventId);
  const { item, isDeleted } = useEventById(eventId);
  const refresh = useEventRefresh();
  const [isFailed, setFailed] = useState(false);
  // the URL can contain the id of a changed occurrence; its series stays undefined if the user may not see it
  const seriesId = item?.seriesId;
  const { item: series } = useEventById(seriesId);
  const load = useCallback(
    () => void refresh(eventId, { withMembers }).then((isLoaded) => setFailed(!isLoaded)),
    [refresh, eventId, withMembers],
  );
  useEffect(load, [load]);
  useEffect(() => void (seriesId && refresh(seriesId, { withMembers })), [seriesId, refresh, withMembers]);

  const { start, end, child } = query;
  const loadedSeriesId = series?.id;
  const occurrenceQuery = useMemo<EventQuery>(
    () => (loadedSeriesId ? { eventId: loadedSeriesId, child: eventId } : { eventId, start, end, child }),
    [loadedSeriesId, eventId, start, end, child],
  );
  const event = series ?? item;
  // an event that is being edited stays on the screen even if somebody deletes it
  const [previous, setPrevious] = useState<OpenedEvent>();
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- `previous` is the last result and must not cause a new one
  const found = useMemo(() => (event ? findOccurrence(event, occurrenceQuery, previous) : undefined), [event, occurrenceQuery]);
  const opened = found && (!withMembers || hasMembers(found.item)) ? found : undefined;
  if (opened && opened !== previous) setPrevious(opened);
  const foundId = found && (found.series ?? found.item).id;
  if (foundId && foundId !== event?.id) setEventId(foundId);
  // the occurrence may be in the series that continues this one
  const continuedId = event && !found ? event.continuedId : undefined;
  const [loadedContinuedId, setLoadedContinuedId] = useState<Id>();
  useEffectOn(
    () => void (continuedId && refresh(continuedId, { withMembers }).then((isLoaded) => isLoaded && setLoadedContinuedId(continuedId))),
    [continuedId],
  );
  const isContinuedLoaded = !continuedId || continuedId === loadedContinuedId;
  const isNotFound = !found && isContinuedLoaded;
  return { query: occurrenceQuery, opened: opened ?? previous, isDeleted: event ? isNotFound : isDeleted, isFailed, load };
}
