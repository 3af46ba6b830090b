import { setImmediate as nextTurn } from "node:timers/promises";
import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import { recursIn, occurrencesOf, type Times } from "#common/recurrence.ts";
import { addDays } from "#common/calendarDays.ts";
import { parseLocalTime } from "#common/localTime.ts";
import type { Call } from "../../engine/call.ts";
import type { Condition } from "../../engine/data/list.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { listFor } from "../../engine/records.ts";
import { invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { serviceInfo } from "../../engine/serviceInfo.ts";
import { eventsOf, isMember } from "./permissions.ts";
import { childrenOf } from "./series.ts";

type EventKind = Resource<typeof event>;

/** Maximum range in days. Calendars display less, and calculating the occurrences of millennia would block the service. */
const maxDays = 800;

/** Returns the range from the first to the last day in the parameter "today", extended by a day on both sides to include all time zones. */
function readRange({ query }: Call): Times | undefined {
  const [first, last = first] = query.list("today");
  if (!first || !last) return undefined;
  if ([first, last].some((day) => Number.isNaN(parseLocalTime(`${day} 00:00`))) || last > addDays(first, maxDays))
    throw invalidFields({ today: "day" });
  return { start: `${addDays(first, -1)} 00:00`, end: `${addDays(last, 1)} 23:59` };
}

export const ofMember = (id: Id): Condition => ({ sql: `event.id IN (${eventsOf})`, values: [id] });

const isForAll = ({ query, person }: Call) => query.text("itSelf") === "false" && person.can("events.information.other.read");

/** Returns the conditions for events of the requested people, by default the user's own events. */
function ofRequestedPeople(call: Call): Condition[] {
  const departments = call.query.list("departmentIds");
  const inDepartments = `event.id IN (SELECT eventId FROM usersEvent JOIN user ON user.id = usersEvent.userId
    WHERE user.departmentId IN (SELECT value FROM json_each(?)))`;
  return [
    ...(isForAll(call) ? [] : [ofMember(call.person.id)]),
    ...(departments.length > 0 ? [{ sql: inDepartments, values: [JSON.stringify(departments)] }] : []),
  ];
}

const singlesOfAll: Condition = { sql: "event.recurrence IS NULL AND event.seriesId IS NULL", values: [] };

/** Condition for single events of a person, and for occurrences with a separate invitation. */
export const singlesOf = (id: Id): Condition => ({
  sql: `event.recurrence IS NULL AND (event.seriesId IS NULL OR event.seriesId NOT IN (${eventsOf})) AND event.id IN (${eventsOf})`,
  values: [id, id],
});

export const overlapping = ({ start, end }: Times): Condition => ({ sql: "event.start <= ? AND event.lastEnd >= ?", values: [end, start] });

/** Condition for series that overlap the range, or have an occurrence moved into it. */
export const seriesOverlapping = ({ start, end }: Times): Condition => ({
  sql: `event.recurrence IS NOT NULL AND ((event.start <= ? AND (event.lastEnd IS NULL OR event.lastEnd >= ?))
    OR event.id IN (SELECT seriesId FROM event WHERE seriesId IS NOT NULL AND start <= ? AND lastEnd >= ?))`,
  values: [end, start, end, start],
});

type EventFilter = (found: Stored<typeof event>[]) => Stored<typeof event>[];

const batchSize = 300;

/** Adds events with the requested relations. Changed occurrences, which are part of their series, get them too. */
function addEvents(call: Call, response: ResponseBuilder, kind: EventKind, found: Stored<typeof event>[]): void {
  const relations = call.query.names("relations");
  response.add(kind, found, relations);
  if (relations.every((name) => kind.included?.includes(name))) return;
  const children = found.flatMap(({ id, recurrence }) => (recurrence ? childrenOf(call.store, id) : []));
  const visibleChildren = children.filter(({ id }) => response.data[event.kind]![id]);
  response.add(kind, visibleChildren, relations);
}

/** Returns events of everybody, read in steps that let other requests run. */
async function allEventsResponse(call: Call, kind: EventKind, conditions: Condition[], filterEvents: EventFilter) {
  const response = new ResponseBuilder(call, kind);
  const ids: Id[] = [];
  let after: Condition[] = [];
  while (true) {
    const page = { number: 1, size: batchSize };
    const { records } = listFor(call, kind, { conditions: [...conditions, ...after], orderBy: "createdAt", page });
    const selected = filterEvents(records);
    addEvents(call, response, kind, selected);
    ids.push(...selected.map(({ id }) => id));
    if (records.length < batchSize) break;
    // Continues after the last record instead of an offset, which would skip records after deletions.
    const { createdAt, id } = records.at(-1)!;
    after = [{ sql: "(event.createdAt, event.id) > (?, ?)", values: [createdAt, id] }];
    await nextTurn();
  }
  return response.envelope(ids, { total: ids.length });
}

function eventsResponse(call: Call, kind: EventKind, conditions: Condition[], filterEvents: EventFilter = (found) => found) {
  const all = [...conditions, ...ofRequestedPeople(call)];
  if (isForAll(call)) return allEventsResponse(call, kind, all, filterEvents);
  // `page: undefined` returns all events, even if the request contains a page
  const records = filterEvents(listFor(call, kind, { conditions: all, page: undefined }).records);
  const response = new ResponseBuilder(call, kind);
  addEvents(call, response, kind, records);
  return response.envelope(
    records.map(({ id }) => id),
    { total: records.length, core: serviceInfo },
  );
}

export function singlesResponse(call: Call, kind: EventKind) {
  const range = readRange(call);
  return eventsResponse(call, kind, [isForAll(call) ? singlesOfAll : singlesOf(call.person.id), ...(range ? [overlapping(range)] : [])]);
}

export function seriesResponse(call: Call, kind: EventKind) {
  const range = readRange(call);
  if (!range) return eventsResponse(call, kind, [{ sql: "event.recurrence IS NOT NULL", values: [] }]);
  return eventsResponse(call, kind, [seriesOverlapping(range)], (found) => {
    // Most endless series match by their rule alone. The occurrences of the other series are calculated.
    const matching = new Set(found.filter((series) => recursIn(series, range)));
    const unchecked = found.filter((series) => !matching.has(series));
    for (const { series } of occurrencesIn(call.store, unchecked, range, isForAll(call) ? undefined : call.person.id)) matching.add(series);
    return found.filter((series) => matching.has(series));
  });
}

/** Returns the events with an occurrence in a range, for everybody or for one member, with the first matching time. */
export function occurrencesIn(
  store: Store,
  events: Stored<typeof event>[],
  range: Times,
  memberId?: Id,
): { series: Stored<typeof event>; start: string }[] {
  const changed = Map.groupBy(
    store.find(event, "seriesId IN (SELECT value FROM json_each(?))", JSON.stringify(events.map(({ id }) => id))),
    ({ seriesId }) => seriesId,
  );
  return events.flatMap((series) => {
    const first = occurrencesOf({ ...series, children: changed.get(series.id) }, range).find(
      ({ childId }) => !childId || !memberId || isMember(store, childId, memberId),
    );
    return first ? [{ series, start: first.start }] : [];
  });
}
