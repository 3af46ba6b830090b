import type { ApiEnvelope, Id } from "#common/api.ts";
import type { Relation } from "#common/record.ts";
import type { Person } from "../person.ts";
import { hiddenMembers, isOpen, reduced, type Kind } from "./kind.ts";
import { load, type Stored } from "./load.ts";
import type { Store } from "./store.ts";
import { quoted } from "./table.ts";
import { linkTable } from "./unlink.ts";

type Pair = { from: Id; to: Id };

/** Gathers records for one reply: each under its kind and id, as the user may see it, with its relations as ids. */
export class Reply {
  readonly data: Record<string, Record<Id, Stored>> = {};
  readonly #store: Store;
  readonly #person: Person;

  constructor(store: Store, person: Person) {
    this.#store = store;
    this.#person = person;
  }

  add(kind: Kind, records: Stored[], relations: string[] = []): void {
    if (records.length === 0) return;
    const added = (this.data[kind.record.kind] ??= {});
    /** Whole records, with the members that are kept from the user. */
    const open = new Map<Id, Set<string>>();
    for (const record of records) {
      if (kind.derive) Object.assign(record, kind.derive(record, this.#person, this.#store));
      const isWhole = isOpen(kind, record, this.#person, this.#store);
      if (isWhole) {
        const hidden = hiddenMembers(kind, record, this.#person, this.#store);
        for (const member of hidden) if (member in record) record[member] = Array.isArray(record[member]) ? [] : null;
        open.set(record.id, hidden);
      }
      added[record.id] = Object.assign(added[record.id] ?? { id: record.id }, isWhole ? record : reduced(kind, record));
    }
    // What a user sees only in part brings what belongs to it and what that part names, and nothing that needs a right of its own.
    const owners = (member: string, field: string, isOwned: boolean) => {
      const name = kind.asked?.[member];
      const isPart = (isOwned && !name) || kind.brings?.includes(member);
      if (isPart && !kind.members?.[field]) return records;
      return isPart || relations.includes(name ?? member) ? records.filter(({ id }) => open.has(id) || field in added[id]!) : [];
    };

    for (const [column, field] of Object.entries(kind.record.fields)) {
      const member = column.replace(/Id$/, "");
      if (field.type !== "link" || member === column) continue;
      const pairs = owners(member, column, false).map((record) => ({ from: record.id, to: record[column] as Id }));
      if (pairs.length === 0) continue;
      const known = this.#embed(field.kind, pairs);
      for (const { from, to } of pairs) added[from]![member] = known.has(to) ? to : null;
    }
    for (const [member, relation] of Object.entries(kind.record.relations)) {
      const ids = owners(member, member, relation.type === "owned").map(({ id }) => id);
      if (ids.length === 0) continue;
      const seen = ids.filter((id) => !open.get(id)?.has(member));
      const pairs = this.#store.all<Pair>(pairsOf(kind.record.kind, relation), JSON.stringify(seen));
      const known = this.#embed(relation.kind, pairs);
      for (const id of ids) added[id]![member] = [];
      for (const { from, to } of pairs) if (known.has(to)) (added[from]![member] as Id[]).push(to);
    }
    for (const [member, gather] of Object.entries(kind.gathers ?? {})) {
      if (!relations.includes(member)) continue;
      const seen = [...open.keys()].filter((id) => !open.get(id)!.has(member));
      const held = gather(this, this.#store, seen);
      for (const id of open.keys()) added[id]![member] = held.get(id) ?? [];
    }
  }

  envelope<Result extends Id | Id[] | null>(result: Result, meta?: ApiEnvelope["meta"]): ApiEnvelope<Result> {
    return meta ? { data: this.data, result, meta } : { data: this.data, result };
  }

  /** Adds records to which others point, and tells which of them the user may know of. */
  #embed(name: string, pairs: Pair[]): Set<Id> {
    const kind = this.#store.kinds.get(name)!;
    const records = load(this.#store, kind, [...new Set(pairs.map(({ to }) => to))], this.#person);
    this.add(
      kind,
      records.filter(({ id }) => !this.data[name]?.[id]),
    );
    return new Set(records.map(({ id }) => id));
  }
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
