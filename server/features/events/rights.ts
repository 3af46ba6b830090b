import type { Id } from "#common/api.ts";
import type { Event } from "#common/records/event.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

type Known = Partial<Event>;

const seesAll = (person: Person) => person.mayAny(["events.information.other.read", "users.information.events.other.read"]);
const seesInterviews = (person: Person) => person.may("candidates.information.events.read");

/** The events in which somebody takes part. */
export const eventsOf = "SELECT eventId FROM usersEvent WHERE userId = ?";

/** Whoever takes part in a series sees all of it, also an occurrence to which they were not invited. */
export function mayReadEvent(person: Person, { id, seriesId, candidateId }: Known, store: Store): boolean {
  if (seesAll(person)) return true;
  if (!id) return false;
  if (candidateId && seesInterviews(person)) return true;
  return store.first(`${eventsOf} AND eventId IN (?, ?)`, person.id, id, seriesId ?? id) !== undefined;
}

/** The same for lists. */
export function visibleEvents({ person }: Context): Sql | undefined {
  if (seesAll(person)) return undefined;
  const interviews = seesInterviews(person) ? " OR event.candidateId IS NOT NULL" : "";
  return { sql: `event.id IN (${eventsOf}) OR event.seriesId IN (${eventsOf})${interviews}`, values: [person.id, person.id] };
}

export const authorOf = (store: Store, eventId: Id): Id | undefined =>
  store.first<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ? AND role = 'creator'", eventId)?.userId;

/** An event belongs to its author, and so does what was changed of a series. */
export function mayWriteEvent(person: Person, { id, seriesId }: Known, store: Store): boolean {
  const isOwn = !id || authorOf(store, seriesId ?? id) === person.id;
  return person.may(isOwn ? "events.module.write" : "events.other.write");
}
