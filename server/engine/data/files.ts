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

// Records refer to files by a link or a list of links. Permissions for a file follow from the records
// that contain it.

type FileField = {
  kind: Kind;
  property: string;
  isList: boolean;
  /** Selects the ids of records that contain a file, of files in a record, and of all contained files. */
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

/** Checks whether records of a kind, or their rows, can contain files. */
const holdsFiles = (store: Store, kind: string): boolean =>
  fileFields(store).some((field) => field.kind.record.kind === kind) ||
  Object.values(store.kinds.get(kind)!.record.relations).some((to) => to.type === "owned" && holdsFiles(store, to.kind));

/** Selects files in texts. */
export const shownInTexts = (store: Store) =>
  fileFields(store)
    .filter(({ kind, property }) => kind.shows?.includes(property))
    .map(({ all }) => `id IN (${all})`)
    .join(" OR ") || "false";

/** Selects files whose last text the user cannot read, or could not when it was deleted. */
function letGoByClosed(context: Context): Sql {
  const kinds = [...context.store.kinds.values()].filter(({ shows }) => shows);
  const limits = kinds.map((kind) => ({ kind, limit: kind.visible?.(context) }));
  // Users who can read all texts could also read the deleted ones.
  const conditions = limits.map(({ kind, limit }) =>
    limit ? `NOT EXISTS (SELECT 1 FROM ${quoted(kind.record.kind)} WHERE id = file.formerTextId AND (${limit.sql}))` : "false",
  );
  return { sql: ["formerTextId IS NOT NULL", ...conditions].join(" AND "), values: limits.flatMap(({ limit }) => limit?.values ?? []) };
}

/**
 * Selects files that only occur in texts which the user cannot read. They are part of the text, so general permissions for files do not
 * include them.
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

/** Returns the records that contain a file: all, or only visible ones. */
export const holdersOf = (store: Store, id: Id, person: Person, read: typeof load): Holder[] =>
  fileFields(store).flatMap(({ kind, property, holders }) =>
    holdersIn(kind, property, idsOf(store, holders, id), contextOf(store, person), read),
  );

/** Replaces rows by their owner, because rows have no permissions of their own. */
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

/** Checks whether the user can read a file because of its records. */
export const canReadHolder = (person: Person, id: Id, store: Store) =>
  holdersOf(store, id, person, loadVisible).some(
    ({ kind, property, record }) => isOpen(kind, record, person, store) && allows(kind.properties?.[property]?.read, person, record, store),
  );

/** Checks whether the user can change a file. That requires write permission for all records that contain it. */
export function canWriteHolders(person: Person, id: Id, store: Store): boolean {
  const holders = holdersOf(store, id, person, load);
  return holders.length > 0 && holders.every(({ kind, property, record }) => canWrite(kind, property, record, person, store));
}

/** Properties without a write rule are read-only. */
function canWrite(kind: Kind & { write?: PermissionRule }, property: string, record: Row, person: Person, store: Store): boolean {
  const permission = kind.properties?.[property]?.write;
  if (!("write" in kind) && !permission) return false;
  return isOpen(kind, record, person, store) && allows(kind.write, person, record, store) && allows(permission, person, record, store);
}

type Sent = { id?: unknown; name?: unknown };
/** Body with plain file ids, and the ids of added and removed files. */
type Taken = { body: Row; changed: Set<Id> };

const filesOf = ({ kinds }: Store): Kind & { write?: PermissionRule } => kinds.get(file.kind)!;

/** Files are sent as ids or as records. */
const readEntries = (sent: unknown): Sent[] =>
  [sent].flat().map((entry): Sent => (typeof entry === "object" ? (entry ?? {}) : { id: entry }));

/** Restores files from the trash, for forms that are saved days after the upload. */
function takeOutOfTrash(context: Context, ids: Id[], present: Id[]): void {
  const { store, person } = context;
  const files = filesOf(store);
  for (const record of load(context, files, ids))
    if (record.trashedAt && !present.includes(record.id) && allows(files.write, person, record, store))
      store.update(file, record.id, { trashedAt: null });
}

/** Applies new names of files, if the user can change them. */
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

/** Reads the files in a property. `present` are the current ones. */
function takeProperty(context: Context, { kind, property, isList }: FileField, sent: unknown, present: Id[]) {
  const { store, person } = context;
  // Texts still display files in the trash, and control their own list.
  const find = kind.shows?.includes(property) ? load : loadVisible;
  const entries = readEntries(sent);
  const ids = entries.map(({ id }) => textOf(id));
  takeOutOfTrash(context, ids, present);
  const files = filesOf(store);
  const found = new Map(find(context, files, ids).map((record) => [record.id, record]));
  const canAttach = (id: Id) => present.includes(id) || (found.has(id) && isOpen(files, found.get(id)!, person, store));
  const { renamed, fault = ids.every(canAttach) ? undefined : { message: "unknown" } } = rename(context, entries, found);
  // Files in the trash are hidden, so they are not sent. They keep their position.
  const hidden = present.filter((id) => !ids.includes(id) && find(context, files, [id]).length === 0);
  return {
    value: isList ? [...ids, ...hidden] : ids[0],
    changed: [...renamed, ...[...found.keys()].filter((id) => !present.includes(id))],
    fault,
  };
}

/** Reads the files in a record's rows. Ids of other records' rows are ignored. */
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
 * Reads the files in a body, including new names. Only readable files can be attached, because attaching grants access. Renaming is
 * immediate, so call this in the transaction that stores the record.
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
