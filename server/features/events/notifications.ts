import type { Id } from "#common/api.ts";
import { eventPlanned, type EventNotification } from "#common/notifications/events.ts";
import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Person } from "../../engine/person.ts";
import { canReadEvent } from "./permissions.ts";

const plannedNotifier = createNotifier(eventPlanned);

export const membersOf = ({ store }: Pick<Call, "store">, id: Id): Id[] =>
  store.all<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ?", id).map(({ userId }) => userId);

/** Returns the data of an invitation's notification. */
export function notificationData(store: Store, id: Id): EventNotification {
  const { title, timezone, start, end } = store.get(event, id)!;
  return { eventId: id, name: title, eventName: title, timezone, from: start, to: end };
}

/** Notifies people who were not invited before. */
export function notifyInvited(call: Call, id: Id, invitedBefore: readonly Id[] = []): void {
  const invited = membersOf(call, id).filter((member) => !invitedBefore.includes(member));
  plannedNotifier.send(call, notificationData(call.store, id), invited);
}

/** Returns the users who can see the event. */
export function readersOf({ service, tenant, store }: Call, id: Id): Set<Id> {
  const record = store.get(event, id);
  return service.events.audience(tenant, (person) => record !== undefined && canReadEvent(person, record, store));
}

function broadcastUpdate(call: Call, id: Id, canReceive: (person: Person) => boolean): void {
  const { service, tenant, page } = call;
  const members = new Set(membersOf(call, id));
  // Pages only need to know whether their user takes part. There can be thousands of members, with as many open pages.
  const payloadFor = (person: Person) => ({ data: { id, members: members.has(person.id) ? [person.id] : [] } });
  service.events.send(tenant, "events:item.update", payloadFor, canReceive, page);
}

/** Broadcasts a new or changed event, also to people who are no longer invited. */
export function broadcastEvent(call: Call, id: Id, readersBefore: ReadonlySet<Id> = new Set()): void {
  if (!call.store.get(event, id)) return;
  const readers = readersOf(call, id);
  broadcastUpdate(call, id, (person) => readersBefore.has(person.id) || readers.has(person.id));
}

/** Returns the members of changed occurrences who are not invited to the series, by occurrence. */
export function guestsOf({ store }: Call, seriesId: Id): Map<Id, Id[]> {
  const rows = store.all<{ eventId: Id; userId: Id }>(
    `SELECT eventId, userId FROM usersEvent JOIN event ON event.id = eventId
     WHERE seriesId = ?1 AND userId NOT IN (SELECT userId FROM usersEvent WHERE eventId = ?1)`,
    seriesId,
  );
  return new Map([...Map.groupBy(rows, ({ eventId }) => eventId)].map(([id, guests]) => [id, guests.map(({ userId }) => userId)]));
}

/** Broadcasts changed or deleted occurrences to the guests that they had before, which `guestsOf` returns. */
export function broadcastToGuests(call: Call, guestsBefore: ReadonlyMap<Id, Id[]>): void {
  const { service, tenant, store, page } = call;
  for (const [id, guests] of guestsBefore) {
    const isGuest = (person: Person) => guests.includes(person.id);
    if (store.get(event, id)) broadcastUpdate(call, id, isGuest);
    else service.events.send(tenant, "records:item.delete", { data: { kind: event.kind, id } }, isGuest, page);
  }
}
