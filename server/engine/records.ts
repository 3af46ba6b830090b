import { languageCodes, type Id } from "#common/api.ts";
import { shiftOf } from "#common/ordering.ts";
import type { Call } from "./call.ts";
import { readChange, writeChange } from "./data/change.ts";
import type { Sql } from "./data/database.ts";
import type { Kind } from "./data/kind.ts";
import { list } from "./data/list.ts";
import { load, Reply } from "./data/reply.ts";
import { tableOf, type Row } from "./data/table.ts";
import { readValue } from "./data/value.ts";
import { forbidden, invalid, notFound } from "./refusal.ts";
import type { Resource } from "./resource.ts";

// What a resource does with its records, in pieces that a feature with routes of its own uses alone.

type Declared = Resource & Kind;
type Stored = Row & { id: Id };

export const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

/** The list that a query asks for, with what the user may see. */
export function answerList(call: Call, kind: Declared) {
  const { query, person, store } = call;
  const orderBy = kind.orderBy.includes(query.text("orderBy") ?? "") ? query.text("orderBy")! : "updated_at";
  const number = query.count("page");
  const { records, total } = list(store, kind, {
    search: query.text("search"),
    conditions: [kind.visible?.(person), ...asked(call, kind)].filter((condition) => condition !== undefined),
    orderBy: camelCase(orderBy),
    descending: query.text("orderDir") === "DESC",
    page: number === undefined ? undefined : { number, size: Math.min(query.count("perPage") ?? 25, 1000) },
  });
  const reply = new Reply(store, person);
  reply.add(kind, records, query.list("relations"));
  return reply.envelope(
    records.map((record) => record.id),
    { total, core: { languages: [...languageCodes] } },
  );
}

const asked = ({ query, person }: Call, { filters = {} }: Declared): (Sql | undefined)[] =>
  Object.entries(filters).map(([name, filter]) => (query.text(name) ? filter(query.list(name), person) : undefined));

/** One record with the relations that the query names. */
export function answerOne(call: Call, kind: Kind, id: Id) {
  const reply = new Reply(call.store, call.person);
  reply.add(kind, [existing(call, kind, id)], call.query.list("relations"));
  return reply.envelope(id);
}

/** The record, if there is one and the user may know of it. */
export function existing({ store, person }: Call, kind: Kind, id: Id): Stored {
  const [record] = load(store, kind, [id]);
  if (!record) throw notFound();
  if (kind.visible && load(store, kind, [id], person).length === 0) throw forbidden();
  return record;
}

export function create(call: Call, kind: Declared): Id {
  mayWrite(call, kind);
  const change = readChange(call.store, kind.record, call.body);
  if (kind.dragged)
    change.values.ordering = call.store.first<{ next: number }>(
      `SELECT coalesce(max(ordering), 0) + 1 AS next FROM ${tableOf(kind.record).name}`,
    )!.next;
  kind.check?.(call, change);
  return writeChange(call.store, kind.record, change);
}

export function change(call: Call, kind: Declared): Id {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  if (Object.keys(call.body).length === 0) return record.id;
  const change = readChange(call.store, kind.record, call.body, record.id);
  kind.check?.(call, change, record);
  writeChange(call.store, kind.record, change, record.id);
  announce(call, kind, record.id);
  return record.id;
}

/** Puts a record into the place of the one on which it was dropped. */
export function move(call: Call, kind: Declared): Id {
  const { id, ordering } = existing(call, kind, call.params.id!);
  mayWrite(call, kind, { id, ordering });
  const to = readValue({ type: "number", integer: true, required: true }, call.body.ordering);
  if (to.fault) throw invalid({ ordering: [to.fault] });
  const { name } = tableOf(kind.record);
  const { first, last, by } = shiftOf(ordering as number, to.value as number);
  const moved = call.store.transaction(() => {
    const others = call.store.all<{ id: Id }>(
      `UPDATE ${name} SET ordering = ordering + ? WHERE ordering BETWEEN ? AND ? AND id <> ? RETURNING id`,
      by,
      first,
      last,
      id,
    );
    call.store.run(`UPDATE ${name} SET ordering = ? WHERE id = ?`, to.value as number, id);
    return others;
  });
  for (const changed of [id, ...moved.map((row) => row.id)]) announce(call, kind, changed);
  return id;
}

/** Answers with the record as it was. */
export function remove(call: Call, kind: Declared) {
  const record = existing(call, kind, call.params.id!);
  mayWrite(call, kind, record);
  const answer = answerOne(call, kind, record.id);
  call.store.remove(kind.record, record.id);
  return answer;
}

function mayWrite(call: Call, kind: Declared, record?: Row): void {
  if (!call.person.may(kind.rights.write) || kind.mayWrite?.(call, record) === false) throw forbidden();
}

function announce(call: Call, kind: Declared, id: Id): void {
  if (kind.event) call.service.events.send(call.tenant, kind.event, { data: { id } }, (person) => person.may(kind.rights.read), call.page);
}
