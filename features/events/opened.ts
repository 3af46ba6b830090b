import { useCallback, useEffect, useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { generatedTimes, timesFromStart, type Times } from "#common/recurrence.ts";
import { mapOccurrences, timesFrom } from "#common/recurrenceMoves.ts";
import { parseLocalTime } from "#common/wallTime.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useEventRefresh } from "./requests.ts";
import { useEventById, type EventEntry } from "./store.ts";

/** What an address identifies: an event or one occurrence of a series. */
export type EventQuery = {
  eventId: Id;
  /** In UTC. */
  start?: string | null | undefined;
  end?: string | null | undefined;
  /** Id of a changed occurrence, since another one may start at the same time. */
  child?: Id | null | undefined;
};

/** An event as its dialog shows it. For a series it has the time and the changes of one occurrence. */
export type OpenedEvent = {
  item: EventEntry;
  /** The series, and the occurrence's original times, by which the service finds it. */
  series?: EventEntry;
  place?: Times;
  /** The times according to the recurrence rule, even if the occurrence was moved. */
  planned: Times;
};

const isTime = (text?: string | null): text is string => !!text && !Number.isNaN(parseLocalTime(text));

/** Returns the first occurrence that was not deleted. */
function firstTimes(series: EventEntry): Times | undefined {
  const gone = new Set(series.exclude);
  return timesFromStart(series, gone.size + 1).find(({ start }) => !gone.has(start));
}

/** Returns the event for an address, or undefined if it was deleted. */
export function findOpened(event: EventEntry, { start, end, child: childId }: Omit<EventQuery, "eventId">): OpenedEvent | undefined {
  const { children } = event;
  if (!event.recurrence) return { item: event, planned: event };
  const asked = isTime(start) && isTime(end) ? { start, end } : firstTimes(event);
  if (!asked) return undefined;
  const changed = children?.find((one) => (childId ? one.id === childId : one.childrenStartDate === asked.start));
  if (changed) {
    const { childrenStartDate, childrenEndDate } = changed;
    return {
      item: { ...changed, recurrence: event.recurrence, calendarAccount: event.calendarAccount } as EventEntry,
      series: event,
      place: { start: changed.start, end: changed.end },
      planned: { start: childrenStartDate!, end: childrenEndDate! },
    };
  }
  if (childId || event.exclude.includes(asked.start) || !timesFrom(event, asked.start)) return undefined;
  return { item: { ...event, ...asked }, series: event, place: asked, planned: asked };
}

/** Does the same after others moved the series or split it: the third occurrence remains the third. `known` is the previous state. */
export function findOccurrence(event: EventEntry, asked: Omit<EventQuery, "eventId">, known?: OpenedEvent): OpenedEvent | undefined {
  const found = findOpened(event, asked);
  if (found) return found;
  const { continued } = event;
  if (!known?.series) return continued?.recurrence ? findOpened(continued, asked) : undefined;
  const { series, planned } = known;
  const moved = mapOccurrences(series, event, [planned.start]).get(planned.start);
  if (moved || !continued) return moved && findOpened(event, moved);
  // a single event replaces all following occurrences
  if (!continued.recurrence) return findOpened(continued, asked);
  const left = generatedTimes(event, { start: event.start, end: event.lastEnd! }).length;
  const first = generatedTimes(series, { start: series.start, end: planned.start })[left];
  return findOccurrence(continued, asked, { ...known, series: { ...series, ...first } });
}

/** Returns the current state of the event in the address. */
export function useOpenedEvent(asked: EventQuery) {
  const [eventId, follow] = useState(asked.eventId);
  const { item, isGone } = useEventById(eventId);
  const refresh = useEventRefresh();
  const [isFailed, setFailed] = useState(false);
  // a user can be invited to a single occurrence without seeing its series
  const seriesId = item?.seriesId;
  const { item: series } = useEventById(seriesId);
  const load = useCallback(() => void refresh(eventId).then((isLoaded) => setFailed(!isLoaded)), [refresh, eventId]);
  useEffect(load, [load]);
  useEffect(() => void (seriesId && refresh(seriesId)), [seriesId, refresh]);

  const { start, end, child } = asked;
  const knownSeries = series?.id;
  const place = useMemo<EventQuery>(
    () => (knownSeries ? { eventId: knownSeries, child: eventId } : { eventId, start, end, child }),
    [knownSeries, eventId, start, end, child],
  );
  const event = series ?? item;
  // an event that is being edited stays on the screen even if somebody deletes it
  const [known, setKnown] = useState<OpenedEvent>();
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the known state is the previous result and must not cause a new one
  const opened = useMemo(() => (event ? findOccurrence(event, place, known) : undefined), [event, place]);
  if (opened && opened !== known) {
    setKnown(opened);
    const { id } = opened.series ?? opened.item;
    if (id !== event?.id) follow(id);
  }
  // lists contain the id of the series that continues this one, but not the series itself
  const next = event && !opened ? event.continuedId : undefined;
  const [missing, setMissing] = useState<Id>();
  useChangeEffect(() => void (next && refresh(event!.id).then((isLoaded) => isLoaded && setMissing(next))), [next]);
  const isLost = !opened && (!next || next === missing);
  return { asked: place, known: opened ?? known, isGone: event ? isLost : isGone, isFailed, load };
}
