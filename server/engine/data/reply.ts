import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import type { Relation } from "#common/record.ts";
import type { Context } from "../context.ts";
import { hiddenMembers, isOpen, type Kind } from "./kind.ts";
import { linksOf } from "./links.ts";
import { loadVisible } from "./load.ts";
import { memberOf } from "./order.ts";
import type { Store } from "./store.ts";
import { quoted, type Stored } from "./table.ts";

type Pair = { from: Id; to: Id };

/** Gathers records for one reply: each under its kind and id, as the user may see it, with its relations as ids. */
export class Reply {
  readonly data: Records = {};
  readonly #context: Context;
  readonly #without: string[];
  readonly #inPart: string[];

  /**
   * Members that hold records of the kinds in `without` are left out, as if nobody had asked for them. Those of the kinds
   * in `inPart` come as everybody sees them: where there are thousands, their names will do.
   */
  constructor(context: Context, { without = [], inPart = [] }: { without?: string[]; inPart?: string[] } = {}) {
    this.#context = context;
    this.#without = without;
    this.#inPart = inPart;
  }

  add(given: Kind, found: Stored[], relations: string[] = []): void {
    if (found.length === 0) return;
    const { person, store } = this.#context;
    const kind = store.kinds.whole(given);
    const added = (this.data[kind.record.kind] ??= {});
    /** Whole records, with the members that are kept from the user. */
    const open = new Map<Id, Set<string>>();
    const records: Stored[] = [];
    for (const record of found) {
      if (kind.derive) Object.assign(record, kind.derive(record, this.#context));
      const isWhole = !this.#inPart.includes(kind.record.kind) && isOpen(kind, record, person, store);
      if (!isWhole && !kind.reduce) continue;
      if (isWhole) {
        const hidden = hiddenMembers(kind, record, person, store);
        for (const member of hidden) if (member in record) record[member] = Array.isArray(record[member]) ? [] : null;
        open.set(record.id, hidden);
      }
      added[record.id] = Object.assign(added[record.id] ?? { id: record.id }, isWhole ? record : kind.reduce!(record, this.#context));
      records.push(record);
    }
    if (records.length === 0) return;
    // What a user sees only in part brings what belongs to it and what that part names, and nothing that needs a right of its own.
    const owners = (member: string, field: string, isOwned: boolean) => {
      const names = [kind.asked?.[member] ?? member].flat();
      const isPart = (isOwned && !kind.asked?.[member]) || kind.brings?.includes(member);
      if (isPart && !kind.members?.[field]) return records;
      return isPart || names.some((name) => relations.includes(name))
        ? records.filter(({ id }) => open.has(id) || field in added[id]!)
        : [];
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
      if (this.#without.includes(relation.kind)) continue;
      const ids = owners(member, member, relation.type === "owned").map(({ id }) => id);
      if (ids.length === 0) continue;
      const seen = ids.filter((id) => !open.get(id)?.has(member));
      const pairs = pairsOf(store, kind.record.kind, member, relation, seen);
      const known = this.#embed(relation.kind, pairs);
      const isOne = relation.type !== "links" && relation.single;
      for (const id of ids) added[id]![member] = isOne ? null : [];
      for (const { from, to } of pairs) {
        if (!known.has(to)) continue;
        if (isOne) added[from]![member] = to;
        else (added[from]![member] as Id[]).push(to);
      }
    }
    for (const [member, gather] of Object.entries(kind.gathers ?? {})) {
      if (![kind.asked?.[member] ?? member].flat().some((name) => relations.includes(name))) continue;
      const seen = [...open.keys()].filter((id) => !open.get(id)!.has(member));
      // what it adds to the reply concerns those alone who see it in some record
      const held = seen.length > 0 ? gather(this, this.#context, seen) : undefined;
      for (const id of open.keys()) added[id]![member] = held?.get(id) ?? [];
    }
  }

  envelope<Result extends Id | Id[] | null>(result: Result, meta?: ApiEnvelope["meta"]): ApiEnvelope<Result> {
    return meta ? { data: this.data, result, meta } : { data: this.data, result };
  }

  /** Adds records to which others point, and tells which of them the user may know of. */
  #embed(name: string, pairs: Pair[]): Set<Id> {
    const kind = this.#context.store.kinds.get(name)!;
    const records = loadVisible(this.#context, kind, [...new Set(pairs.map(({ to }) => to))]);
    this.add(
      kind,
      records.filter(({ id }) => !this.data[name]?.[id]),
    );
    return new Set(records.map(({ id }) => id).filter((id) => this.data[name]?.[id]));
  }
}

/** What the records with these ids hold in a relation, in its order. */
export function pairsOf(store: Store, kind: string, member: string, relation: Relation, ids: Id[]): Pair[] {
  const given = "(SELECT value FROM json_each(?))";
  if (relation.type === "links") {
    const { table, from, to } = linksOf(kind, member, relation);
    return store.all<Pair>(
      `SELECT ${from} AS "from", ${to} AS "to" FROM ${table} WHERE ${from} IN ${given} ORDER BY _row`,
      JSON.stringify(ids),
    );
  }
  const { orderBy } = relation;
  const order = orderBy ? `${quoted(memberOf(orderBy))}${orderBy.startsWith("-") ? " DESC" : ""}, _row` : "_row";
  return store.all<Pair>(
    `SELECT ${quoted(relation.by)} AS "from", id AS "to" FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} IN ${given} ORDER BY ${order}`,
    JSON.stringify(ids),
  );
}
