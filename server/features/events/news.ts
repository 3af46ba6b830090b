import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import { mayReadEvent } from "./rights.ts";

/** Whoever has the event on an open page, or could have. */
export function readersOf({ service, tenant, store }: Call, id: Id): Set<Id> {
  const record = store.get(event, id);
  return service.events.audience(tenant, (person) => record !== undefined && mayReadEvent(person, record, store));
}

/** Tells the open pages of an event that was changed; those who are no longer invited have to take it away. */
export function announceEvent(call: Call, id: Id, before: ReadonlySet<Id>): void {
  const { service, tenant, store, page } = call;
  if (!store.get(event, id)) return;
  const now = readersOf(call, id);
  const members = store.all<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ?", id).map(({ userId }) => userId);
  service.events.send(
    tenant,
    "events:item.update",
    { data: { id, members } },
    (person) => before.has(person.id) || now.has(person.id),
    page,
  );
}
