import { languageCodes, type Id } from "#common/api.ts";
import { shiftOf } from "#common/ordering.ts";
import { readValue } from "#common/values.ts";
import type { Call } from "./call.ts";
import { readChange, writeChange } from "./data/change.ts";
import { takeFiles } from "./data/files.ts";
import { allows, isOpen, writable, type Kind } from "./data/kind.ts";
import { list } from "./data/list.ts";
import { load, type Stored } from "./data/load.ts";
import { Reply } from "./data/reply.ts";
import type { Store } from "./data/store.ts";
import { tableOf, type Row } from "./data/table.ts";
import type { Person } from "./person.ts";
import { forbidden, invalid, notFound } from "./refusal.ts";
import type { Resource } from "./resource.ts";

// What is done with the records of a resource, in pieces that a feature with routes of its own uses alone.

/** The list that a query asks for, with what the user may see. */
export function answerList({ query, person, store }: Call, kind: Resource) {
  const [orderBy = ""] = query.names("orderBy");
  const number = query.count("page");
  const filters = Object.entries(kind.filters ?? {}).filter(([name]) => query.text(name));
  const { records, total } = list(store, kind, {
    search: query.text("search"),
    conditions: [kind.visible?.(person), ...filters.map(([name, filter]) => filter(query.list(name), person))].filter(
      (condition) => condition !== undefined,
    ),
    orderBy: kind.sorts.get(orderBy) ?? "updatedAt",
    descending: query.text("orderDir") === "DESC",
    page: number === undefined ? undefined : { number, size: Math.min(query.count("perPage") ?? 25, 1000) },
  });
  const reply = new Reply(store, person);
  reply.add(kind, records, query.names("relations"));
  return reply.envelope(
    records.map((record) => record.id),
    { total, core: { languages: [...languageCodes] } },
  );
}

/** One record with the relations that the query names. */
export function answerOne(call: Call, kind: Kind, id: Id) {
  const reply = new Reply(call.store, call.person);
  reply.add(kind, [existing(call, kind, id)], call.query.names("relations"));
  return reply.envelope(id);
}

/** The record, if there is one and the user may know of it. */
export function existing({ store, person }: Call, kind: Kind, id: Id): Stored {
  const [record] = load(store, kind, [id]);
  if (!record) throw notFound();
  if (!isKnown(store, kind, id, person)) throw forbidden();
  return record;
}

const isKnown = (store: Store, kind: Kind, id: Id, person: Person) => !kind.visible || load(store, kind, [id], person).length > 0;

export function create(call: Call, kind: Resource): Id {
  const { store, person } = call;
  // rights tell a new record by its missing id
  const { id: _, ...body } = call.body;
  mayWrite(call, kind, body);
  return store.transaction(() => {
    const files = takeFiles(store, person, kind, writable(kind, body, body, person, store));
    const change = readChange(store, kind.record, files.body);
    if (kind.dragged)
      change.values.ordering = store.first<{ next: number }>(
        `SELECT coalesce(max(ordering), 0) + 1 AS next FROM ${tableOf(kind.record).name}`,
      )!.next;
    kind.check?.(call, change);
    const id = writeChange(store, kind.record, change);
    announceFiles(call, files.changed);
    return id;
  });
}

export function change(call: Call, kind: Resource): Id {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  const body = writable(kind, call.body, record, call.person, call.store);
  if (Object.keys(body).length === 0) return record.id;
  call.store.transaction(() => {
    const files = takeFiles(call.store, call.person, kind, body, record.id);
    const change = readChange(call.store, kind.record, files.body, record.id);
    if (kind.dragged) delete change.values.ordering;
    kind.check?.(call, change, record);
    writeChange(call.store, kind.record, change, record.id);
    announceFiles(call, files.changed);
  });
  announce(call, kind, record.id);
  return record.id;
}

/** Puts a record into the place of the one on which it was dropped. */
export function move(call: Call, kind: Resource): Id {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  const to = readValue({ type: "number", integer: true, required: true }, call.body.ordering);
  if (to.fault) throw invalid({ ordering: [to.fault] });
  const { name } = tableOf(kind.record);
  const { first, last, by } = shiftOf(record.ordering as number, to.value as number);
  const shifted = call.store.transaction(() => {
    const others = call.store.all<{ id: Id }>(
      `UPDATE ${name} SET ordering = ordering + ? WHERE ordering BETWEEN ? AND ? AND id <> ? RETURNING id`,
      by,
      first,
      last,
      record.id,
    );
    call.store.run(`UPDATE ${name} SET ordering = ? WHERE id = ?`, to.value as number, record.id);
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
  call.store.remove(kind.record, record.id);
  return answer;
}

function mayWrite({ person, store }: Call, { write }: Resource, record: Row): void {
  if (!allows(write, person, record, store)) throw forbidden();
}

/** Tells the other pages of those who may read the record. */
export function announce(call: Call, kind: Resource, id: Id): void {
  if (!kind.event) return;
  if (typeof kind.event === "function") return kind.event(call, id);
  const { service, tenant, store, page } = call;
  const [record] = load(store, kind, [id]);
  if (!record) return;
  const mayRead = (person: Person) => isOpen(kind, record, person, store) && isKnown(store, kind, id, person);
  service.events.send(tenant, kind.event, { data: { id } }, mayRead, page);
}

/** Files are shown beside the records that hold them too. */
export function announceFiles(call: Call, ids: Iterable<Id>): void {
  for (const id of ids) announce(call, call.store.kinds.get("file") as Resource, id);
}
