import type { ApiEnvelope, Id } from "#common/api.ts";
import type { Relation } from "#common/record.ts";
import type { Person } from "../person.ts";
import type { Value } from "./database.ts";
import { shown, type Kind } from "./kind.ts";
import type { Store } from "./store.ts";
import { quoted, tableOf, type Row } from "./table.ts";
import { linkTable } from "./unlink.ts";

type Loaded = Row & { id: Id };

/** Gathers records for one reply: each under its kind and id, with the relations that were asked for as ids. */
export class Reply {
  readonly data: Record<string, Record<Id, Loaded>> = {};
  readonly #store: Store;
  readonly #person: Person;

  constructor(store: Store, person: Person) {
    this.#store = store;
    this.#person = person;
  }

  /** Adds records as the user may see them; relations come by their names in requests ("head_user", "users"). */
  add(kind: Kind, records: Loaded[], relations: string[] = []): void {
    if (records.length === 0) return;
    const wanted = new Set([...relations, ...(kind.brings ?? [])].map(camelCase));
    const related = new Map<Id, Row>(records.map((record) => [record.id, {}]));

    for (const [member, field] of Object.entries(kind.record.fields)) {
      const relation = member.replace(/Id$/, "");
      if (field.type === "link" && wanted.has(relation)) this.#one(field.kind, relation, member, records, related);
    }
    for (const [member, relation] of Object.entries(kind.record.relations))
      if (relation.type === "owned" || wanted.has(member)) this.#many(kind, member, relation, related);

    const sameKind = (this.data[kind.record.kind] ??= {});
    for (const record of records)
      sameKind[record.id] = Object.assign(sameKind[record.id] ?? {}, shown(kind, record, this.#person, this.#store), related.get(record.id)) as Loaded;
  }

  envelope<Result extends Id | Id[] | null>(result: Result, meta?: ApiEnvelope["meta"]): ApiEnvelope<Result> {
    return meta ? { data: this.data, result, meta } : { data: this.data, result };
  }

  #one(kind: string, relation: string, member: string, records: Loaded[], related: Map<Id, Row>): void {
    const target = this.#kind(kind);
    const found = new Map(load(this.#store, target, [...new Set(records.map((record) => record[member]).filter(Boolean))] as Id[]).map((record) => [record.id, record]));
    for (const record of records) related.get(record.id)![relation] = found.has(record[member] as Id) ? record[member] : null;
    this.add(target, [...found.values()]);
  }

  #many(kind: Kind, member: string, relation: Relation, related: Map<Id, Row>): void {
    const target = this.#kind(relation.kind);
    const pairs = this.#store.all<{ from: Id; to: Id }>(pairsOf(kind.record.kind, relation), JSON.stringify([...related.keys()]));
    for (const row of related.values()) row[member] = [];
    const visible = new Map(load(this.#store, target, [...new Set(pairs.map((pair) => pair.to))], this.#person).map((record) => [record.id, record]));
    for (const { from, to } of pairs) if (visible.has(to)) (related.get(from)![member] as Id[]).push(to);
    this.add(target, [...visible.values()]);
  }

  #kind(name: string): Kind {
    return this.#store.kinds.get(name)!;
  }
}

/** Records by their ids with their counts; in no order. With a user named, only those that this user may see. */
export function load(store: Store, kind: Kind, ids: Id[], person?: Person): Loaded[] {
  if (ids.length === 0) return [];
  const table = tableOf(kind.record);
  const limit = person && kind.visible?.(person);
  const values: Value[] = [JSON.stringify(ids), ...(limit?.values ?? [])];
  const condition = `${table.name}.id IN (SELECT value FROM json_each(?))${limit ? ` AND (${limit.sql})` : ""}`;
  return store.all<Row>(`SELECT ${columnsOf(kind)} FROM ${table.name} WHERE ${condition}`, ...values).map(table.toRecord);
}

/** A record's own members and its counts. */
export function columnsOf(kind: Kind): string {
  const { kind: name, relations } = kind.record;
  const counts = Object.entries(kind.counts ?? {}).map(([member, relation]) => {
    const counted = relations[relation]!;
    const [table, by] = counted.type === "links" ? [linkTable(name, counted.kind), name] : [counted.kind, counted.by];
    return `(SELECT count(*) FROM ${quoted(table)} WHERE ${quoted(table)}.${quoted(by)} = ${quoted(name)}.id) AS ${quoted(member)}`;
  });
  return [tableOf(kind.record).select, ...counts].join(", ");
}

function pairsOf(kind: string, relation: Relation): string {
  const given = "(SELECT value FROM json_each(?))";
  if (relation.type === "links") {
    const table = quoted(linkTable(kind, relation.kind));
    return `SELECT ${quoted(kind)} AS "from", ${quoted(relation.kind)} AS "to" FROM ${table} WHERE ${quoted(kind)} IN ${given} ORDER BY _row`;
  }
  const order = relation.type === "owned" && relation.orderBy ? `${quoted(relation.orderBy)}, _row` : "_row";
  return `SELECT ${quoted(relation.by)} AS "from", id AS "to" FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} IN ${given} ORDER BY ${order}`;
}

const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
