import type { Id } from "#common/api.ts";
import type { OwnedRelation } from "#common/record.ts";
import { file } from "#common/records/file.ts";
import { readValue, textOf } from "#common/values.ts";
import type { Person } from "../person.ts";
import { HttpError, type FieldError, type FieldErrors } from "../refusal.ts";
import { contextOf, type Context } from "../context.ts";
import { rowOf } from "../rows.ts";
import type { Sql } from "./database.ts";
import { allows, isOpen, type Kind, type PermissionRule } from "./kind.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { load, loadVisible } from "./load.ts";
import type { Store } from "./store.ts";
import { quoted, type Row, type Stored } from "./table.ts";

// Any record holds files by a link to one or by links to several. Who may do what with a file follows from the records
// that hold it.

type FileField = {
  kind: Kind;
  property: string;
  isList: boolean;
  /** Select the ids of the records that hold a file, of the files that a record holds, and of all that are held here. */
  holders: string;
  held: string;
  all: string;
};

const known = new WeakMap<Kinds, FileField[]>();

export function fileFields({ kinds }: Store): FileField[] {
  let fields = known.get(kinds);
  if (!fields) known.set(kinds, (fields = [...kinds.values()].flatMap(fieldsOf)));
  return fields;
}

function fieldsOf(kind: Kind): FileField[] {
  const { kind: name, fields, relations } = kind.record;
  const one = Object.entries(fields).flatMap(([property, field]): FileField[] => {
    if (field.type !== "link" || field.kind !== file.kind) return [];
    const [table, column] = [quoted(name), quoted(property)];
    const holders = `SELECT id FROM ${table} WHERE ${column} = ?`;
    const held = `SELECT ${column} AS id FROM ${table} WHERE `;
    return [{ kind, property, isList: false, holders, held: `${held}id = ?`, all: `${held}${column} IS NOT NULL` }];
  });
  const several = Object.entries(relations).flatMap(([property, relation]): FileField[] => {
    if (relation.type !== "links" || relation.kind !== file.kind) return [];
    const { table, from, to } = linksOf(name, property, relation);
    const select = (wanted: string, by: string) => `SELECT ${wanted} AS id FROM ${table} WHERE ${by} = ? ORDER BY _row`;
    return [{ kind, property, isList: true, holders: select(from, to), held: select(to, from), all: `SELECT ${to} AS id FROM ${table}` }];
  });
  return [...one, ...several];
}

/** Whether records of a kind hold files, or the rows that belong to them do. */
const holdsFiles = (store: Store, kind: string): boolean =>
  fileFields(store).some((field) => field.kind.record.kind === kind) ||
  Object.values(store.kinds.get(kind)!.record.relations).some((to) => to.type === "owned" && holdsFiles(store, to.kind));

/** Selects the files that stand in texts. */
export const shownInTexts = (store: Store) =>
  fileFields(store)
    .filter(({ kind, property }) => kind.shows?.includes(property))
    .map(({ all }) => `id IN (${all})`)
    .join(" OR ") || "false";

/** Selects the files whose last text somebody may not read, or could not when it was deleted. */
function letGoByClosed(context: Context): Sql {
  const kinds = [...context.store.kinds.values()].filter(({ shows }) => shows);
  const limits = kinds.map((kind) => ({ kind, limit: kind.visible?.(context) }));
  // whoever reads all texts could read the deleted ones too
  const conditions = limits.map(({ kind, limit }) =>
    limit ? `NOT EXISTS (SELECT 1 FROM ${quoted(kind.record.kind)} WHERE id = file.formerTextId AND (${limit.sql}))` : "false",
  );
  return { sql: ["formerTextId IS NOT NULL", ...conditions].join(" AND "), values: limits.flatMap(({ limit }) => limit?.values ?? []) };
}

/**
 * Selects the files that stand in texts which somebody may not read, or stood there last, and in no other record. Such a file is a part
 * of its text, so a key to files does not open it.
 */
export function closedWithTexts(context: Context): Sql {
  const former = letGoByClosed(context);
  const values: Sql["values"] = [...former.values];
  const conditions = fileFields(context.store).map(({ kind, property, holders }) => {
    const holding = holders.replace("?", "file.id");
    if (!kind.shows?.includes(property)) return `NOT EXISTS (${holding})`;
    const limit = kind.visible?.(context);
    values.push(...(limit?.values ?? []));
    return `NOT EXISTS (SELECT 1 FROM ${quoted(kind.record.kind)} WHERE id IN (${holding}) AND (${limit?.sql ?? "true"}))`;
  });
  return { sql: [`(${shownInTexts(context.store)} OR (${former.sql}))`, ...conditions].join(" AND "), values };
}

const idsOf = (store: Store, sql: string, id: Id) => store.all<{ id: Id }>(sql, id).map((row) => row.id);

type Holder = { kind: Kind; property: string; record: Stored };

/** The records that hold a file; all of them, or those of which the person may know. */
export const holdersOf = (store: Store, id: Id, person: Person, read: typeof load): Holder[] =>
  fileFields(store).flatMap(({ kind, property, holders }) =>
    holdersIn(kind, property, idsOf(store, holders, id), contextOf(store, person), read),
  );

/** A row that belongs to a record has no rights of its own: that record holds what the row does. */
function holdersIn(kind: Kind, property: string, ids: Id[], context: Context, read: typeof load): Holder[] {
  if (ids.length === 0) return [];
  const owners = [...context.store.kinds.values()].flatMap((owner) =>
    Object.entries(owner.record.relations).flatMap(([rows, relation]) =>
      relation.type === "owned" && relation.kind === kind.record.kind ? [{ owner, rows, by: relation.by }] : [],
    ),
  );
  const records = read(context, kind, ids);
  if (owners.length === 0) return records.map((record) => ({ kind, property, record }));
  return owners.flatMap(({ owner, rows, by }) => {
    const owning = records.map((record) => record[by]).filter((id): id is Id => typeof id === "string");
    return holdersIn(owner, rows, owning, context, read);
  });
}

/** Whoever sees a record with its files may read them. */
export const canReadHolder = (person: Person, id: Id, store: Store) =>
  holdersOf(store, id, person, loadVisible).some(
    ({ kind, property, record }) => isOpen(kind, record, person, store) && allows(kind.properties?.[property]?.read, person, record, store),
  );

/** A file changes for all records that hold it, so it takes the right to each of them. */
export function canWriteHolders(person: Person, id: Id, store: Store): boolean {
  const holders = holdersOf(store, id, person, load);
  return holders.length > 0 && holders.every(({ kind, property, record }) => canWrite(kind, property, record, person, store));
}

/** What nothing says who may write is nobody's to change. */
function canWrite(kind: Kind & { write?: PermissionRule }, property: string, record: Row, person: Person, store: Store): boolean {
  const permission = kind.properties?.[property]?.write;
  if (!("write" in kind) && !permission) return false;
  return isOpen(kind, record, person, store) && allows(kind.write, person, record, store) && allows(permission, person, record, store);
}

type Sent = { id?: unknown; name?: unknown };
/** A body with plain ids, and which files are others than before. */
type Taken = { body: Row; changed: Set<Id> };

const filesOf = ({ kinds }: Store): Kind & { write?: PermissionRule } => kinds.get(file.kind)!;

/** Files come as ids or as records. */
const readEntries = (sent: unknown): Sent[] =>
  [sent].flat().map((entry): Sent => (typeof entry === "object" ? (entry ?? {}) : { id: entry }));

/** What was sent for a form that is saved days later lies in the trash by now. */
function takeOutOfTrash(context: Context, ids: Id[], present: Id[]): void {
  const { store, person } = context;
  const files = filesOf(store);
  for (const record of load(context, files, ids))
    if (record.trashedAt && !present.includes(record.id) && allows(files.write, person, record, store))
      store.update(file, record.id, { trashedAt: null });
}

/** Gives files the names that were sent with them, where the person may change them. */
function rename({ store, person }: Context, entries: Sent[], found: ReadonlyMap<Id, Stored>): { renamed: Id[]; fault?: FieldError } {
  const renamed: Id[] = [];
  let fault: FieldError | undefined;
  for (const { id, name } of entries) {
    const record = found.get(id as Id);
    if (!record || name === undefined || name === record.name || !allows(filesOf(store).write, person, record, store)) continue;
    const result = readValue({ ...file.fields.name, required: false }, name);
    if (result.fault) fault = result.fault;
    else store.update(file, record.id, { name: (result.value as string | null) ?? "" });
    renamed.push(record.id);
  }
  return { renamed, ...(fault && { fault }) };
}

/** Reads the files that a body holds in one member. `present` are those that the record holds there. */
function takeProperty(context: Context, { kind, property, isList }: FileField, sent: unknown, present: Id[]) {
  const { store, person } = context;
  // a text goes on showing what lies in the trash, and says itself what it no longer shows
  const find = kind.shows?.includes(property) ? load : loadVisible;
  const entries = readEntries(sent);
  const ids = entries.map(({ id }) => textOf(id));
  takeOutOfTrash(context, ids, present);
  const files = filesOf(store);
  const found = new Map(find(context, files, ids).map((record) => [record.id, record]));
  const canAttach = (id: Id) => present.includes(id) || (found.has(id) && isOpen(files, found.get(id)!, person, store));
  const { renamed, fault = ids.every(canAttach) ? undefined : { message: "unknown" } } = rename(context, entries, found);
  // what lies in the trash is not shown, so it is not sent either, and comes back to its place
  const hidden = present.filter((id) => !ids.includes(id) && find(context, files, [id]).length === 0);
  return {
    value: isList ? [...ids, ...hidden] : ids[0],
    changed: [...renamed, ...[...found.keys()].filter((id) => !present.includes(id))],
    fault,
  };
}

/** The same for the rows that belong to a record. What a foreign row holds must not come along with its id. */
function takeRows({ store, person }: Context, relation: OwnedRelation, sent: unknown, id?: Id): { value: unknown; changed: Id[] } {
  const own = id === undefined ? [] : idsOf(store, `SELECT id FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} = ?`, id);
  const rows = [sent].flat().map((one) => {
    const row = rowOf(one);
    const rowId = relation.single ? own[0] : own.find((known) => known === row.id);
    return acceptFiles(store, person, store.kinds.get(relation.kind)!, row, rowId);
  });
  const read = rows.map(({ body }) => body);
  return { value: Array.isArray(sent) ? read : read[0], changed: rows.flatMap(({ changed }) => [...changed]) };
}

/**
 * Reads the files of a body, which may come with the names that they are to have. Only what the person may read can be attached;
 * otherwise anybody could open any file by attaching it. Names change at once, so this belongs into the transaction that stores the
 * record.
 */
export function acceptFiles(store: Store, person: Person, kind: Kind, body: Row, id?: Id): Taken {
  const context = contextOf(store, person);
  const taken: Taken = { body: { ...body }, changed: new Set() };
  const faults: FieldErrors = {};
  function take(property: string, { value, changed, fault }: { value: unknown; changed: Id[]; fault?: FieldError | undefined }) {
    taken.body[property] = value;
    for (const one of changed) taken.changed.add(one);
    if (fault) faults[property] = [fault];
  }
  for (const field of fileFields(store)) {
    const sent = body[field.property];
    if (field.kind.record.kind !== kind.record.kind || !sent || (field.isList && !Array.isArray(sent))) continue;
    take(field.property, takeProperty(context, field, sent, id === undefined ? [] : idsOf(store, field.held, id)));
  }
  for (const [property, relation] of Object.entries(store.kinds.whole(kind).record.relations))
    if (relation.type === "owned" && body[property] && holdsFiles(store, relation.kind))
      take(property, takeRows(context, relation, body[property], id));
  if (Object.keys(faults).length > 0) throw new HttpError(422, "validation", faults);
  return taken;
}
