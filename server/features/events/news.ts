import type { Id } from "#common/api.ts";
import { eventPlanned } from "#common/notices/events.ts";
import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import { noticeOf } from "../../engine/notices.ts";
import { mayReadEvent } from "./rights.ts";

const planned = noticeOf(eventPlanned);

export const membersOf = ({ store }: Pick<Call, "store">, id: Id): Id[] =>
  store.all<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ?", id).map(({ userId }) => userId);

/** Tells those who were not invited before. */
export function tellInvited(call: Call, id: Id, before: readonly Id[] = []): void {
  const { title, timezone, start, end } = call.store.get(event, id)!;
  const invited = membersOf(call, id).filter((member) => !before.includes(member));
  planned.send(call, { eventId: id, name: title, eventName: title, timezone, from: start, to: end }, invited);
}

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
  const members = membersOf(call, id);
  service.events.send(
    tenant,
    "events:item.update",
    { data: { id, members } },
    (person) => before.has(person.id) || now.has(person.id),
    page,
  );
}
