import type { Id } from "#common/api.ts";
import { eventPlanned, type EventNotification } from "#common/notifications/events.ts";
import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { createNotifier } from "../../engine/notifications.ts";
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

/** Broadcasts a new or changed event, also to people who are no longer invited. */
export function broadcastEvent(call: Call, id: Id, readersBefore: ReadonlySet<Id> = new Set()): void {
  const { service, tenant, store, page } = call;
  if (!store.get(event, id)) return;
  const readers = readersOf(call, id);
  const members = membersOf(call, id);
  service.events.send(
    tenant,
    "events:item.update",
    { data: { id, members } },
    (person) => readersBefore.has(person.id) || readers.has(person.id),
    page,
  );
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
    const [name, data] = store.get(event, id)
      ? ["events:item.update", { id, members: membersOf(call, id) }]
      : ["records:item.delete", { kind: event.kind, id }];
    service.events.send(tenant, name as string, { data }, (person) => guests.includes(person.id), page);
  }
}
