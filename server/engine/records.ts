import { isDeepStrictEqual } from "node:util";
import { languageCodes, type Id } from "#common/api.ts";
import { shiftOf } from "#common/ordering.ts";
import { number, type RecordDeclaration } from "#common/record.ts";
import { readValue } from "#common/values.ts";
import type { Call, Cause } from "./call.ts";
import { contextOf } from "./context.ts";
import { readChange, readOne, writeChange } from "./data/change.ts";
import { takeFiles } from "./data/files.ts";
import { allows, draftOf, hiddenMembers, isOpen, seenMembers, writable, type Kind } from "./data/kind.ts";
import { list, totalOf, type Condition, type Listed, type ListRequest } from "./data/list.ts";
import { load, loadVisible } from "./data/load.ts";
import { memberOf } from "./data/order.ts";
import { Reply } from "./data/reply.ts";
import { tableOf, type Row, type Stored } from "./data/table.ts";
import { gather } from "./heavy/gather.ts";
import type { Person } from "./person.ts";
import { forbidden, notFound } from "./refusal.ts";
import type { Resource, Written } from "./resource.ts";

// What is done with the records of a resource, in pieces that a feature with routes of its own uses alone.

/** The list that a query asks for, with what the user may see. */
export function answerList(call: Call, kind: Resource, { records, total }: Listed = listFor(call, kind), reply = new Reply(call)) {
  reply.add(kind, records, call.query.names("relations"));
  return reply.envelope(
    records.map((record) => record.id),
    { total, core: { languages: [...languageCodes] } },
  );
}

/** The records that a query asks for, in its order; a feature can ask for another part of them. */
export function listFor<D extends RecordDeclaration>(call: Call, kind: Resource<D>, more?: Partial<ListRequest>): Listed<D> {
  return list(call, kind, requestFor(call, kind, more));
}

/** How many records a query asks for. */
export async function countFor<D extends RecordDeclaration>(call: Call, kind: Resource<D>, more?: Partial<ListRequest>): Promise<number> {
  const [found] = await gather<{ total: number }>(call, totalOf(call.store.kinds.whole(kind), requestFor(call, kind, more)));
  return found!.total;
}

function requestFor<D extends RecordDeclaration>(call: Call, given: Resource<D>, more: Partial<ListRequest> = {}): ListRequest {
  const { query, store, person } = call;
  const kind = store.kinds.whole(given);
  if (!kind.reduce && typeof kind.read === "string" && !person.may(kind.read)) throw forbidden();
  const isSeen = seenMembers(kind, call);
  const [orderBy] = query.names("orderBy");
  const sorts = Object.entries(kind.sorts ?? {}).find(([name]) => name === orderBy)?.[1];
  const number = query.count("page");
  const searchIn = query.names("searchParams");
  return {
    search: query.text("search"),
    searchIn: tableOf(kind.record).folded.filter((member) => isSeen(member) && (searchIn.length === 0 || searchIn.includes(member))),
    orderBy: sorts?.every((sort) => isSeen(memberOf(sort))) ? sorts : "updatedAt",
    descending: query.text("orderDir") === "DESC",
    page: number === undefined ? undefined : { number, size: Math.min(query.count("perPage") ?? 25, 1000) },
    ...more,
    conditions: [...conditionsOf(call, kind, isSeen), ...(more.conditions ?? [])],
  };
}

function conditionsOf(call: Call, kind: Resource, isSeen: (member: string) => boolean): Condition[] {
  const filters = Object.entries(kind.filters ?? {}).map(([name, { of, where, usual = [] }]) => {
    const asked = call.query.text(name) && of.every(isSeen) ? call.query.list(name) : usual;
    return asked.length > 0 ? where(asked, call, kind.record) : undefined;
  });
  return [kind.visible?.(call), kind.narrow?.(call), ...filters].filter((condition) => condition !== undefined);
}

/** One record with the relations that the query names. */
export const answerOne = (call: Call, kind: Kind, id: Id) => answerWith(call, kind, id, [existing(call, kind, id)]);

/** A record that the user has just written, as far as the user may see it. */
export const answerWritten = (call: Call, kind: Kind, id: Id) => answerWith(call, kind, id, loadVisible(call, kind, [id]));

function answerWith(call: Call, kind: Kind, id: Id, records: Stored[]) {
  const reply = new Reply(call);
  reply.add(kind, records, call.query.names("relations"));
  return reply.envelope(id);
}

/** The record, if there is one and the user may know of it. */
export function existing<D extends RecordDeclaration>(call: Call, kind: Kind<D>, id: Id): Stored<D> {
  const [record] = load(call, kind, [id]);
  if (!record) throw notFound();
  const isClosed = !kind.reduce && !isOpen(kind, record, call.person, call.store);
  if (isClosed || (kind.visible && loadVisible(call, kind, [id]).length === 0)) throw forbidden();
  return record;
}

export function create(call: Call, kind: Resource): Id {
  const { id: _, ...sent } = call.body;
  const body = kind.readBody?.(sent, call) ?? sent;
  mayWrite(call, kind, draftOf(kind, body));
  return save(call, kind, body).id;
}

export function change(call: Call, kind: Resource): Id {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  const { isChanged } = save(call, kind, kind.readBody?.(call.body, call, record) ?? call.body, record);
  if (isChanged) announce(call, kind, record.id);
  return record.id;
}

/**
 * What the user may write of a body. Of a known record nothing is left when a form says what is stored already; asking
 * for anything else in vain is refused.
 */
export function wanted(call: Call, given: Kind, sent: Row, record?: Stored): Row {
  const { person, store } = call;
  const kind = store.kinds.whole(given);
  const body = writable(kind, sent, record, person, store);
  if (record && isEmpty(body) && !isEmpty(call.body) && !repeats(kind, sent, record, call)) throw forbidden();
  return body;
}

const isEmpty = (body: Row) => Object.keys(body).length === 0;

/** Only what the user sees counts, or it could be found out by guessing. */
function repeats(kind: Kind, sent: Row, record: Stored, { person, store }: Call): boolean {
  const hidden = hiddenMembers(kind, record, person, store);
  const isStored = ([member, value]: [string, unknown]) => {
    const field = hidden.has(member) ? undefined : kind.record.fields[member];
    const said = field && readValue(field, value);
    return !!said && !said.fault && isDeepStrictEqual(said.value, record[member]);
  };
  return isOpen(kind, record, person, store) && !isEmpty(sent) && Object.entries(sent).every(isStored);
}

/** Stores what the user may write of a body, by all rules of the resource; without a record it makes a new one. */
export function save(call: Call, given: Resource, sent: Row, record?: Stored): { id: Id; isChanged: boolean } {
  const { person, store } = call;
  const kind = store.kinds.whole(given);
  const body = wanted(call, kind, sent, record);
  if (record && isEmpty(body)) return { id: record.id, isChanged: false };
  const written = store.transaction((): Written => {
    const files = takeFiles(store, person, kind, body, record?.id);
    const change = readChange(store, kind.record, files.body, record?.id);
    if (kind.dragged) {
      if (record) delete change.values.ordering;
      else change.values.ordering = nextPlace(call, kind);
    }
    kind.check?.(call, change, record);
    const done = { id: writeChange(store, kind.record, change, record?.id), before: record, change, body };
    kind.alongside?.(call, done);
    announceFiles(call, files.changed);
    return done;
  });
  kind.afterwards?.(call, written);
  return { id: written.id, isChanged: true };
}

const nextPlace = ({ store }: Call, { record }: Kind) =>
  store.first<{ next: number }>(`SELECT coalesce(max(ordering), 0) + 1 AS next FROM ${tableOf(record).name}`)!.next;

/** Puts a record into the place of the one on which it was dropped. */
export function move(call: Call, kind: Resource): Id {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  const to = readOne("ordering", number({ integer: true, required: true }), call.body.ordering);
  const { name } = tableOf(kind.record);
  const { first, last, by } = shiftOf(record.ordering as number, to);
  const shifted = call.store.transaction(() => {
    const others = call.store.all<{ id: Id }>(
      `UPDATE ${name} SET ordering = ordering + ? WHERE ordering BETWEEN ? AND ? AND id <> ? RETURNING id`,
      by,
      first,
      last,
      record.id,
    );
    call.store.run(`UPDATE ${name} SET ordering = ? WHERE id = ?`, to, record.id);
    return others;
  });
  for (const { id } of [record, ...shifted]) announce(call, kind, id);
  return record.id;
}

/** Answers with the record as it was. */
export function remove(call: Call, kind: Resource) {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  kind.checkRemoval?.(call, record);
  const answer = answerOne(call, kind, record.id);
  const { service, tenant, page } = call;
  // afterwards nobody can tell any more who knew of it
  const audience = service.events.audience(tenant, readerOf(call, kind, record.id, !!kind.reduce));
  call.store.transaction(() => {
    call.store.remove(kind.record, record.id);
    kind.alongside?.(call, { id: record.id, before: record });
  });
  kind.afterwards?.(call, { id: record.id, before: record });
  const gone = { data: { kind: kind.record.kind, id: record.id } };
  service.events.send(tenant, "records:item.delete", gone, ({ id }) => audience.has(id), page);
  return answer;
}

function mayWrite({ person, store }: Call, { write }: Resource, record: Row): void {
  if (!allows(write, person, record, store)) throw forbidden();
}

/** Tells the other pages of those who may read the record. */
export function announce(cause: Cause, kind: Resource, id: Id): void {
  if (!kind.event) return;
  if (typeof kind.event === "function") return kind.event(cause, id);
  const { service, tenant, page } = cause;
  service.events.send(tenant, kind.event, { data: { id } }, readerOf(cause, kind, id), page);
}

/** Tells who may read a record, or at least the part of it that everybody sees. */
function readerOf({ tenant: { store } }: Cause, kind: Kind, id: Id, isPartEnough = false) {
  return (person: Person): boolean => {
    const [record] = loadVisible(contextOf(store, person), kind, [id]);
    return record !== undefined && (isPartEnough || isOpen(kind, record, person, store));
  };
}

/** Files are shown beside the records that hold them too. */
export function announceFiles(call: Call, ids: Iterable<Id>): void {
  for (const id of ids) announce(call, call.store.kinds.get("file") as Resource, id);
}
