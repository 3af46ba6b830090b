import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import type { Relation } from "#common/record.ts";
import type { Context } from "../context.ts";
import { hiddenProperties, isOpen, type Kind } from "./kind.ts";
import { linksOf } from "./links.ts";
import { load, loadVisible } from "./load.ts";
import { propertyOf } from "./order.ts";
import type { Store } from "./store.ts";
import { quoted, type Stored } from "./table.ts";

type Pair = { from: Id; to: Id };
type Entries = Records[string];

/** Records of one kind in a response. */
type Shown = {
  kind: Kind;
  /** Records that the user can see at least partly. */
  records: Stored[];
  /** Ids of completely readable records, each with its hidden properties. */
  open: Map<Id, Set<string>>;
  /** Entries of the response. */
  entries: Entries;
  /** Requested relations. */
  relations: string[];
};

const isNamed = ({ kind, relations }: Shown, property: string) =>
  [kind.asked?.[property] ?? property].flat().some((name) => relations.includes(name));

/**
 * Returns the records whose relation is included. Partly visible records include only owned rows and visible links, and nothing with its
 * own permission.
 */
function bringing(shown: Shown, property: string, field: string, isOwned = false): Stored[] {
  const { kind, records, open, entries } = shown;
  const isPart = (isOwned && !kind.asked?.[property]) || kind.brings?.includes(property);
  if (isPart && !kind.properties?.[field]) return records;
  return isPart || isNamed(shown, property) ? records.filter(({ id }) => open.has(id) || field in entries[id]!) : [];
}

/** Collects the records of a response by kind and id, as visible to the user, with relations as ids. */
export class ResponseBuilder {
  readonly data: Records = {};
  readonly #context: Context;
  readonly #without: string[];
  readonly #inPart: string[];

  /**
   * Relations to the kinds in `without` are omitted. Those in `inPart` are reduced to public properties, because there can be thousands.
   */
  constructor(context: Context, { without = [], inPart = [] }: { without?: string[]; inPart?: string[] } = {}) {
    this.#context = context;
    this.#without = without;
    this.#inPart = inPart;
  }

  add(given: Kind, found: Stored[], relations: string[] = []): void {
    if (found.length === 0) return;
    const shown = this.#show(this.#context.store.kinds.whole(given), found, relations);
    if (shown.records.length === 0) return;
    this.#addLinks(shown);
    this.#addRelations(shown);
    this.#addGathered(shown);
  }

  /** Adds the records' properties: all visible ones of readable records, and the public ones of others. */
  #show(kind: Kind, found: Stored[], relations: string[]): Shown {
    const { person, store } = this.#context;
    const entries = (this.data[kind.record.kind] ??= {});
    const open: Shown["open"] = new Map();
    const records: Stored[] = [];
    for (const record of found) {
      if (kind.derive) Object.assign(record, kind.derive(record, this.#context));
      const isWhole = !this.#inPart.includes(kind.record.kind) && isOpen(kind, record, person, store);
      if (!isWhole && !kind.reduce) continue;
      if (isWhole) {
        const hidden = hiddenProperties(kind, record, person, store);
        for (const property of hidden) if (property in record) record[property] = Array.isArray(record[property]) ? [] : null;
        open.set(record.id, hidden);
      }
      entries[record.id] = Object.assign(entries[record.id] ?? { id: record.id }, isWhole ? record : kind.reduce!(record, this.#context));
      records.push(record);
    }
    this.#leaveOutGone(kind, records, entries);
    return { kind, records, open, entries, relations };
  }

  /** Hides the ids of deleted records, which links with `guards` preserve. */
  #leaveOutGone({ record: { fields } }: Kind, records: Stored[], entries: Entries): void {
    const { store } = this.#context;
    for (const [property, field] of Object.entries(fields)) {
      if (field.type !== "link" || !field.guards) continue;
      const linked = records.filter(({ id }) => entries[id]![property]);
      if (linked.length === 0) continue;
      const ids = JSON.stringify(linked.map(({ id }) => entries[id]![property]));
      const there = store.all<{ id: Id }>(`SELECT id FROM ${quoted(field.kind)} WHERE id IN (SELECT value FROM json_each(?))`, ids);
      const present = new Set(there.map(({ id }) => id));
      for (const { id } of linked) if (!present.has(entries[id]![property] as Id)) entries[id]![property] = null;
    }
  }

  /** Adds linked records: "department" for `departmentId`. */
  #addLinks(shown: Shown): void {
    const { kind, entries } = shown;
    for (const [column, field] of Object.entries(kind.record.fields)) {
      const property = column.replace(/Id$/, "");
      if (field.type !== "link" || property === column) continue;
      const pairs = bringing(shown, property, column).map((record) => ({ from: record.id, to: record[column] as Id }));
      if (pairs.length === 0) continue;
      const known = this.#embed(field.kind, pairs);
      if (kind.names?.includes(property)) this.#addNames(field.kind, pairs, shown, known);
      for (const { from, to } of pairs) entries[from]![property] = known.has(to) ? to : null;
    }
  }

  #addRelations(shown: Shown): void {
    const { kind, entries, open } = shown;
    const { store } = this.#context;
    for (const [property, relation] of Object.entries(kind.record.relations)) {
      if (this.#without.includes(relation.kind) || kind.gathers?.[property]) continue;
      const ids = bringing(shown, property, property, relation.type === "owned").map(({ id }) => id);
      if (ids.length === 0) continue;
      const seen = ids.filter((id) => !open.get(id)?.has(property));
      const pairs = pairsOf(store, kind.record.kind, property, relation, seen);
      const known = this.#embed(relation.kind, pairs);
      const isOne = relation.type !== "links" && relation.single;
      for (const id of ids) entries[id]![property] = isOne ? null : [];
      for (const { from, to } of pairs) {
        if (!known.has(to)) continue;
        if (isOne) entries[from]![property] = to;
        else (entries[from]![property] as Id[]).push(to);
      }
    }
  }

  /** Adds the kind's calculated relations to completely readable records. */
  #addGathered(shown: Shown): void {
    const { kind, entries, open } = shown;
    for (const [property, gather] of Object.entries(kind.gathers ?? {})) {
      if (!isNamed(shown, property)) continue;
      const seen = [...open.keys()].filter((id) => !open.get(id)!.has(property));
      // Only for records in which the user can see the property.
      const held = seen.length > 0 ? gather(this, this.#context, seen) : undefined;
      for (const id of open.keys()) entries[id]![property] = held?.get(id) ?? [];
    }
  }

  envelope<Result extends Id | Id[] | null>(result: Result, meta?: ApiEnvelope["meta"]): ApiEnvelope<Result> {
    return meta ? { data: this.data, result, meta } : { data: this.data, result };
  }

  /** Adds names of records that the user cannot see otherwise, if a readable record links to them. */
  #addNames(name: string, pairs: Pair[], { open }: Shown, known: Set<Id>): void {
    const kind = this.#context.store.kinds.get(name)!;
    const ids = pairs.flatMap(({ from, to }) => (to && open.has(from) && !known.has(to) ? to : []));
    for (const record of load(this.#context, kind, ids)) {
      (this.data[name] ??= {})[record.id] = { id: record.id, ...kind.named!(record) };
      known.add(record.id);
    }
  }

  /** Adds related records, and returns the visible ones. */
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

/** Returns the related ids of records in a relation, in order. */
export function pairsOf(store: Store, kind: string, property: string, relation: Relation, ids: Id[]): Pair[] {
  const given = "(SELECT value FROM json_each(?))";
  if (relation.type === "links") {
    const { table, from, to } = linksOf(kind, property, relation);
    return store.all<Pair>(
      `SELECT ${from} AS "from", ${to} AS "to" FROM ${table} WHERE ${from} IN ${given} ORDER BY _row`,
      JSON.stringify(ids),
    );
  }
  const { orderBy } = relation;
  const order = orderBy ? `${quoted(propertyOf(orderBy))}${orderBy.startsWith("-") ? " DESC" : ""}, _row` : "_row";
  return store.all<Pair>(
    `SELECT ${quoted(relation.by)} AS "from", id AS "to" FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} IN ${given} ORDER BY ${order}`,
    JSON.stringify(ids),
  );
}
