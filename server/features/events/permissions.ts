import { officeOf, worksHereSql } from "../users/public.ts";
import type { Id } from "#common/api.ts";
import type { event } from "#common/records/event.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Person } from "../../engine/person.ts";
import { visibleCandidates } from "../candidates/public.ts";

type EventFields = Partial<Stored<typeof event>>;
type Reader = Pick<Context, "person" | "store">;

/** Selects the events of a member. */
export const eventsOf = "SELECT eventId FROM usersEvent WHERE userId = ?";

/** Permission for a series includes all its occurrences, so that moved ones do not appear twice. */
const itOrSeries = "IN (event.id, event.seriesId)";

/** Conditions for events with employees whose events the user can see. */
function withVisibleEmployees({ person, store }: Reader): Sql[] {
  if (!person.can("users.information.events.other.read") || !person.can("users.module.read")) return [];
  const isEverywhere = person.can("users.location.other.read");
  const rules = [
    ...(isEverywhere ? [] : ["(user.locationId IS NULL OR user.locationId = ?)"]),
    ...(person.can("users.information.dismissed.other.read") ? [] : [worksHereSql()]),
  ];
  const sql = `EXISTS (SELECT 1 FROM usersEvent JOIN user ON user.id = userId WHERE ${[`eventId ${itOrSeries}`, ...rules].join(" AND ")})`;
  return [{ sql, values: isEverywhere ? [] : [officeOf(store, person.id) ?? null] }];
}

/** Conditions for events with candidates whose events the user can see. */
function withVisibleCandidates(reader: Reader): Sql[] {
  const { person } = reader;
  if (!person.can("candidates.information.events.read") || !person.can("candidates.information.main.read")) return [];
  const { sql, values } = visibleCandidates(reader) ?? { sql: "true", values: [] };
  const candidateEvents = `SELECT 1 FROM event AS planned JOIN candidate ON candidate.id = planned.candidateId WHERE planned.id ${itOrSeries}`;
  return [{ sql: `EXISTS (${candidateEvents} AND (${sql}))`, values }];
}

/** Returns the condition for visible events, or undefined if the user can see all events. */
export function visibleEvents(reader: Reader): Sql | undefined {
  const { person } = reader;
  if (person.can("events.information.other.read")) return undefined;
  // The sign "+" makes SQLite search the few members of an event instead of all events of a person.
  const own = { sql: `EXISTS (SELECT 1 FROM usersEvent WHERE eventId ${itOrSeries} AND +userId = ?)`, values: [person.id] };
  const conditions = [own, ...withVisibleEmployees(reader), ...withVisibleCandidates(reader)];
  return { sql: conditions.map(({ sql }) => sql).join(" OR "), values: conditions.flatMap(({ values }) => values) };
}

export function canReadEvent(person: Person, { id }: EventFields, store: Store): boolean {
  const visible = visibleEvents({ person, store });
  if (!visible) return true;
  return id !== undefined && store.first(`SELECT 1 FROM event WHERE id = ? AND (${visible.sql})`, id, ...visible.values) !== undefined;
}

export const isMember = (store: Store, eventId: Id, userId: Id): boolean =>
  store.first("SELECT 1 FROM usersEvent WHERE eventId = ? AND +userId = ?", eventId, userId) !== undefined;

export const authorOf = (store: Store, eventId: Id): Id | undefined =>
  store.first<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ? AND role = 'creator'", eventId)?.userId;

/** Own events require another permission than those of others. An occurrence belongs to the author of its series. */
export function canWriteEvent(person: Person, { id, seriesId }: EventFields, store: Store): boolean {
  const isOwn = !id || authorOf(store, seriesId ?? id) === person.id;
  return person.can(isOwn ? "events.module.write" : "events.other.write");
}
