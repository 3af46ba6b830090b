import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import type { Relation } from "#common/record.ts";
import { relationNames } from "#common/relationNames.ts";
import type { Context } from "../context.ts";
import { camelCase } from "../http/query.ts";
import { hiddenProperties, canReadRecord, type Kind } from "./kind.ts";
import { linksOf } from "./links.ts";
import { load, loadVisible } from "./load.ts";
import { sortProperty } from "./order.ts";
import type { Store } from "./store.ts";
import { quoted, type Stored } from "./table.ts";

type Pair = { from: Id; to: Id };
type Entries = Records[string];

/** Records of one kind in a response. */
type ResponseRecords = {
  kind: Kind;
  /** Records that the user can see at least partly. */
  records: Stored[];
  /** Ids of records that the user can read beyond their public properties, each with the single properties that stay hidden. */
  readable: Map<Id, Set<string>>;
  /** Entries of the response. */
  entries: Entries;
  /** Requested relations. */
  relations: string[];
};

function isRequested({ kind, relations }: ResponseRecords, property: string): boolean {
  const requestName = relationNames[kind.record.kind]?.[property];
  const names = [kind.requestNames?.[property] ?? property, requestName ? camelCase(requestName) : []].flat();
  return names.some((name) => relations.includes(name));
}

type RelationNames = {
  /** Name in the response: "department". */
  property: string;
  /** Name in permissions and in the record: "departmentId" for a link, and otherwise the same. */
  field: string;
  isOwned?: boolean;
};

/** Returns the records whose response includes a relation. */
function recordsIncluding(visible: ResponseRecords, { property, field, isOwned }: RelationNames): Stored[] {
  const { kind, records, readable, entries } = visible;
  const isAlwaysIncluded = (isOwned && !kind.requestNames?.[property]) || kind.included?.includes(property);
  if (!isAlwaysIncluded && !isRequested(visible, property)) return [];
  const hasOwnPermission = kind.properties?.[field] !== undefined;
  if (isAlwaysIncluded && !hasOwnPermission) return records;
  // Of partly visible records, only those whose public properties contain the relation.
  return records.filter(({ id }) => readable.has(id) || field in entries[id]!);
}

/** Collects the records of a response by kind and id, as visible to the user, with relations as ids. */
export class ResponseBuilder {
  readonly data: Records = {};
  readonly #context: Context;
  readonly #without: string[];
  readonly #publicOnly: string[];
  /** Entries of records that are only included because others are related to them, with their kind. */
  readonly #embedded = new Map<Entries[Id], Kind>();

  /**
   * Relations to the kinds in `without` are omitted. Records of the kinds in `publicOnly` are reduced to public properties, because there
   * can be thousands.
   */
  constructor(context: Context, { without = [], publicOnly = [] }: { without?: string[]; publicOnly?: string[] } = {}) {
    this.#context = context;
    this.#without = without;
    this.#publicOnly = publicOnly;
  }

  add(declaredKind: Kind, found: Stored[], relations: string[] = []): void {
    this.#add(this.#context.store.kinds.fullKind(declaredKind), found, relations);
    const entries = this.data[declaredKind.record.kind] ?? {};
    for (const { id } of found) if (entries[id]) this.#embedded.delete(entries[id]);
  }

  #add(kind: Kind, found: Stored[], relations: string[]): void {
    if (found.length === 0) return;
    const visible = this.#addEntries(kind, found, relations);
    if (visible.records.length === 0) return;
    this.#addLinks(visible);
    this.#addRelations(visible);
    this.#addComputed(visible);
  }

  /** Adds the records' properties: all visible ones of readable records, and the public ones of others. */
  #addEntries(kind: Kind, found: Stored[], relations: string[]): ResponseRecords {
    const { person, store } = this.#context;
    const entries = (this.data[kind.record.kind] ??= {});
    const readable: ResponseRecords["readable"] = new Map();
    const records: Stored[] = [];
    for (const record of found) {
      if (kind.derive) Object.assign(record, kind.derive(record, this.#context));
      const isComplete = !this.#publicOnly.includes(kind.record.kind) && canReadRecord(kind, record, person, store);
      if (!isComplete && !kind.toPublic) continue;
      if (isComplete) {
        const hidden = hiddenProperties(kind, record, person, store);
        for (const property of hidden) if (property in record) record[property] = Array.isArray(record[property]) ? [] : null;
        readable.set(record.id, hidden);
      }
      entries[record.id] = Object.assign(
        entries[record.id] ?? { id: record.id },
        isComplete ? record : kind.toPublic!(record, this.#context),
      );
      records.push(record);
    }
    this.#clearDeletedLinks(kind, records, entries);
    return { kind, records, readable, entries, relations };
  }

  /** Hides the ids of deleted records, which links with `guards` preserve. */
  #clearDeletedLinks({ record: { fields } }: Kind, records: Stored[], entries: Entries): void {
    const { store } = this.#context;
    for (const [property, field] of Object.entries(fields)) {
      if (field.type !== "link" || !field.guards) continue;
      const linked = records.filter(({ id }) => entries[id]![property]);
      if (linked.length === 0) continue;
      const ids = JSON.stringify(linked.map(({ id }) => entries[id]![property]));
      const existing = store.all<{ id: Id }>(`SELECT id FROM ${quoted(field.kind)} WHERE id IN (SELECT value FROM json_each(?))`, ids);
      const existingIds = new Set(existing.map(({ id }) => id));
      for (const { id } of linked) if (!existingIds.has(entries[id]![property] as Id)) entries[id]![property] = null;
    }
  }

  /** Adds linked records: "department" for `departmentId`. */
  #addLinks(visible: ResponseRecords): void {
    const { kind, entries } = visible;
    for (const [column, field] of Object.entries(kind.record.fields)) {
      const property = column.replace(/Id$/, "");
      if (field.type !== "link" || property === column) continue;
      const pairs = recordsIncluding(visible, { property, field: column }).map((record) => ({ from: record.id, to: record[column] as Id }));
      if (pairs.length === 0) continue;
      const visibleIds = this.#embed(field.kind, pairs);
      if (kind.namedLinks?.includes(property)) {
        // Lists also contain records of which the user can only see the public properties. Embedded ones show no names.
        const canSeeNames = ({ from }: Pair) => visible.readable.has(from) || isRequested(visible, property);
        this.#addNames(field.kind, pairs.filter(canSeeNames), visibleIds);
      }
      for (const { from, to } of pairs) entries[from]![property] = visibleIds.has(to) ? to : null;
    }
  }

  #addRelations(visible: ResponseRecords): void {
    const { kind, entries, readable } = visible;
    const { store } = this.#context;
    for (const [property, relation] of Object.entries(kind.record.relations)) {
      if (this.#without.includes(relation.kind) || kind.computedRelations?.[property]) continue;
      const ids = recordsIncluding(visible, { property, field: property, isOwned: relation.type === "owned" }).map(({ id }) => id);
      if (ids.length === 0) continue;
      const permittedIds = ids.filter((id) => !readable.get(id)?.has(property));
      const pairs = pairsOf(store, kind.record.kind, property, relation, permittedIds);
      const visibleIds = this.#embed(relation.kind, pairs);
      const isOne = relation.type !== "links" && relation.single;
      for (const id of ids) entries[id]![property] = isOne ? null : [];
      for (const { from, to } of pairs) {
        if (!visibleIds.has(to)) continue;
        if (isOne) entries[from]![property] = to;
        else (entries[from]![property] as Id[]).push(to);
      }
    }
  }

  /** Adds the kind's calculated relations to completely readable records. */
  #addComputed(visible: ResponseRecords): void {
    const { kind, entries, readable, relations } = visible;
    for (const [property, compute] of Object.entries(kind.computedRelations ?? {})) {
      if (!isRequested(visible, property) && !kind.included?.includes(property)) continue;
      const readableIds = [...readable.keys()].filter((id) => !readable.get(id)!.has(property));
      const computed = readableIds.length > 0 ? compute(this, this.#context, readableIds, relations) : undefined;
      for (const id of readable.keys()) entries[id]![property] = computed?.get(id) ?? [];
    }
  }

  envelope<Result extends Id | Id[] | null>(result: Result, meta?: ApiEnvelope["meta"]): ApiEnvelope<Result> {
    for (const [entry, kind] of this.#embedded) nameLinksByRecord(entry, kind);
    for (const [kind, entries] of Object.entries(this.data)) {
      const { linkLists } = this.#context.store.kinds.get(kind) ?? {};
      if (linkLists) for (const entry of Object.values(entries)) listLinks(entry, linkLists);
    }
    const isHidden = typeof result === "string" && !Object.values(this.data).some((entries) => entries[result]);
    return { data: this.data, result, ...((meta || isHidden) && { meta: { ...meta, ...(isHidden && { isHidden }) } }) };
  }

  /** Adds the names of linked records that the user cannot see otherwise. */
  #addNames(kindName: string, pairs: Pair[], visibleIds: Set<Id>): void {
    const kind = this.#context.store.kinds.get(kindName)!;
    const ids = pairs.flatMap(({ to }) => (to && !visibleIds.has(to) ? to : []));
    for (const record of load(this.#context, kind, ids)) {
      (this.data[kindName] ??= {})[record.id] = { id: record.id, ...kind.toNamed!(record) };
      visibleIds.add(record.id);
    }
  }

  /** Adds related records, and returns the ids of the visible ones. */
  #embed(kindName: string, pairs: Pair[]): Set<Id> {
    const kind = this.#context.store.kinds.get(kindName)!;
    const records = loadVisible(this.#context, kind, [...new Set(pairs.map(({ to }) => to))]);
    const added = records.filter(({ id }) => !this.data[kindName]?.[id]);
    this.#add(kind, added, []);
    for (const { id } of added) if (this.data[kindName]?.[id]) this.#embedded.set(this.data[kindName][id], kind);
    return new Set(records.map(({ id }) => id).filter((id) => this.data[kindName]?.[id]));
  }
}

const cachedLinkNames = new WeakMap<Kind, [property: string, name: string][]>();

/** Returns the links of a kind that have another name in embedded records, with this name. */
function linkNamesOf(kind: Kind): [property: string, name: string][] {
  let names = cachedLinkNames.get(kind);
  if (!names) {
    const { record, idLinks = [] } = kind;
    names = Object.entries(record.fields).flatMap(([property, { type }]) => {
      const name = property.replace(/Id$/, "");
      return type === "link" && name !== property && !idLinks.includes(property) ? [[property, name] as [string, string]] : [];
    });
    cachedLinkNames.set(kind, names);
  }
  return names;
}

/**
 * Renames links, such as `departmentId` to `department`. Requests name the relations of the requested records, whose links appear under
 * both names, but not those of embedded ones.
 */
function nameLinksByRecord(entry: Entries[Id], kind: Kind): void {
  for (const [property, name] of linkNamesOf(kind)) {
    if (entry[property] === undefined || name in entry) continue;
    entry[name] = entry[property];
    // JSON omits it, and `delete` would make objects much slower.
    entry[property] = undefined;
  }
}

/** Replaces links to one record by lists. */
export function listLinks(entry: Entries[Id], lists: Record<string, string>): void {
  for (const [link, list] of Object.entries(lists)) {
    const id = entry[link];
    entry[link] = entry[`${link}Id`] = undefined;
    entry[list] = id ? [id] : [];
  }
}

/** Returns the related ids of records in a relation, in order. */
export function pairsOf(store: Store, kind: string, property: string, relation: Relation, ids: Id[]): Pair[] {
  const idList = "(SELECT value FROM json_each(?))";
  if (relation.type === "links") {
    const { table, from, to } = linksOf(kind, property, relation);
    return store.all<Pair>(
      `SELECT ${from} AS "from", ${to} AS "to" FROM ${table} WHERE ${from} IN ${idList} ORDER BY _row`,
      JSON.stringify(ids),
    );
  }
  const { orderBy } = relation;
  const order = orderBy ? `${quoted(sortProperty(orderBy))}${orderBy.startsWith("-") ? " DESC" : ""}, _row` : "_row";
  return store.all<Pair>(
    `SELECT ${quoted(relation.by)} AS "from", id AS "to" FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} IN ${idList} ORDER BY ${order}`,
    JSON.stringify(ids),
  );
}
