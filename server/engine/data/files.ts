import type { Id } from "#common/api.ts";
import type { OwnedRelation } from "#common/record.ts";
import { file } from "#common/records/file.ts";
import { readValue, textOf } from "#common/values.ts";
import type { Person } from "../person.ts";
import { HttpError, type FieldError, type FieldErrors } from "../httpError.ts";
import { contextOf, type Context } from "../context.ts";
import { rowOf } from "../rows.ts";
import type { Sql } from "./database.ts";
import { allows, canReadRecord, type Kind, type PermissionRule } from "./kind.ts";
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
  /** Query for the ids of the records that contain the file "?". */
  recordsWithFile: string;
  /** Query for the ids of the files in the record "?". */
  filesOfRecord: string;
  /** Query for the ids of all files in this property. */
  allFiles: string;
};

const cachedFields = new WeakMap<Kinds, FileField[]>();

export function fileFields({ kinds }: Store): FileField[] {
  let fields = cachedFields.get(kinds);
  if (!fields) cachedFields.set(kinds, (fields = [...kinds.values()].flatMap(fieldsOf)));
  return fields;
}

/** Returns the properties of a kind that contain files. */
export function fieldsOf(kind: Kind): FileField[] {
  const { kind: name, fields, relations } = kind.record;
  const fromFields = Object.entries(fields).flatMap(([property, field]): FileField[] => {
    if (field.type !== "link" || field.kind !== file.kind) return [];
    const [table, column] = [quoted(name), quoted(property)];
    const recordsWithFile = `SELECT id FROM ${table} WHERE ${column} = ?`;
    const selectFiles = `SELECT ${column} AS id FROM ${table} WHERE `;
    return [
      {
        kind,
        property,
        isList: false,
        recordsWithFile,
        filesOfRecord: `${selectFiles}id = ?`,
        allFiles: `${selectFiles}${column} IS NOT NULL`,
      },
    ];
  });
  const fromRelations = Object.entries(relations).flatMap(([property, relation]): FileField[] => {
    if (relation.type !== "links" || relation.kind !== file.kind) return [];
    const { table, from, to } = linksOf(name, property, relation);
    const select = (column: string, by: string) => `SELECT ${column} AS id FROM ${table} WHERE ${by} = ? ORDER BY _row`;
    return [
      {
        kind,
        property,
        isList: true,
        recordsWithFile: select(from, to),
        filesOfRecord: select(to, from),
        allFiles: `SELECT ${to} AS id FROM ${table}`,
      },
    ];
  });
  return [...fromFields, ...fromRelations];
}

/** Checks whether records of a kind, or their rows, can contain files. */
const canContainFiles = (store: Store, kind: string): boolean =>
  fileFields(store).some((field) => field.kind.record.kind === kind) ||
  Object.values(store.kinds.get(kind)!.record.relations).some(
    (relation) => relation.type === "owned" && canContainFiles(store, relation.kind),
  );

/** Checks whether any record contains a file. */
export const isAttached = (store: Store, id: Id): boolean =>
  fileFields(store).some(({ recordsWithFile }) => store.first(recordsWithFile, id) !== undefined);

/** Returns the condition for files that no record contains. */
export const isUnattachedSql = (store: Store) =>
  fileFields(store)
    .map(({ allFiles }) => `id NOT IN (${allFiles})`)
    .join(" AND ");

/** Returns the condition for files that are embedded in texts. */
export const isEmbeddedInText = (store: Store) =>
  fileFields(store)
    .filter(({ kind, property }) => kind.embeddedFiles?.includes(property))
    .map(({ allFiles }) => `id IN (${allFiles})`)
    .join(" OR ") || "false";

/**
 * Returns the condition for files that were removed from a text which the user cannot read. Deleted texts count as unreadable, unless the
 * user can read all texts.
 */
function wasInRestrictedText(context: Context): Sql {
  const kinds = [...context.store.kinds.values()].filter(({ embeddedFiles }) => embeddedFiles);
  const limits = kinds.map((kind) => ({ kind, limit: kind.visible?.(context) }));
  const conditions = limits.map(({ kind, limit }) =>
    limit ? `NOT EXISTS (SELECT 1 FROM ${quoted(kind.record.kind)} WHERE id = file.formerTextId AND (${limit.sql}))` : "false",
  );
  return { sql: ["formerTextId IS NOT NULL", ...conditions].join(" AND "), values: limits.flatMap(({ limit }) => limit?.values ?? []) };
}

/**
 * Returns the condition for files that only occur in texts which the user cannot read. They are part of the text, so general permissions
 * for files do not include them.
 */
export function isOnlyInRestrictedTexts(context: Context): Sql {
  const former = wasInRestrictedText(context);
  const values: Sql["values"] = [...former.values];
  const conditions = fileFields(context.store).map(({ kind, property, recordsWithFile }) => {
    const containing = recordsWithFile.replace("?", "file.id");
    if (!kind.embeddedFiles?.includes(property)) return `NOT EXISTS (${containing})`;
    const limit = kind.visible?.(context);
    values.push(...(limit?.values ?? []));
    return `NOT EXISTS (SELECT 1 FROM ${quoted(kind.record.kind)} WHERE id IN (${containing}) AND (${limit?.sql ?? "true"}))`;
  });
  return { sql: [`(${isEmbeddedInText(context.store)} OR (${former.sql}))`, ...conditions].join(" AND "), values };
}

const idsOf = (store: Store, sql: string, id: Id) => store.all<{ id: Id }>(sql, id).map((row) => row.id);

/** Returns the files that are attached to a record itself, without those of its rows and those in its text. */
export const attachedFiles = (store: Store, kind: Kind, id: Id): Id[] =>
  fileFields(store)
    .filter((field) => field.kind.record.kind === kind.record.kind && !field.kind.embeddedFiles?.includes(field.property))
    .flatMap(({ filesOfRecord }) => idsOf(store, filesOfRecord, id));

/**
 * Closes files that somebody else has removed from a record to their uploader, who might have no access to the record any more. Pictures in
 * texts stay open, because an author may still be editing the text with them.
 */
export function closeRemovedFiles(store: Store, kind: Kind, id: Id, previousFiles: Id[], removedById: Id): void {
  const files = new Set(previousFiles.length > 0 ? attachedFiles(store, kind, id) : []);
  const removed = previousFiles.filter((file) => !files.has(file));
  const close = "UPDATE file SET wasInDeletedRecord = true WHERE id IN (SELECT value FROM json_each(?)) AND createdById IS NOT ?";
  if (removed.length > 0) store.run(close, JSON.stringify(removed), removedById);
}

type FileUsage = { kind: Kind; property: string; record: Stored };

/** Returns the records that contain a file. With `loadVisible` as `loadRecords`, these are only the ones that the user can see. */
export const findFileUsages = (store: Store, id: Id, person: Person, loadRecords: typeof load): FileUsage[] =>
  fileFields(store).flatMap(({ kind, property, recordsWithFile }) =>
    toFileUsages(kind, property, idsOf(store, recordsWithFile, id), contextOf(store, person), loadRecords),
  );

/** Loads records that contain a file. Rows are replaced by the record to which they belong, because they have no own permissions. */
function toFileUsages(kind: Kind, property: string, ids: Id[], context: Context, loadRecords: typeof load): FileUsage[] {
  if (ids.length === 0) return [];
  const owners = [...context.store.kinds.values()].flatMap((owner) =>
    Object.entries(owner.record.relations).flatMap(([ownerProperty, relation]) =>
      relation.type === "owned" && relation.kind === kind.record.kind ? [{ owner, ownerProperty, by: relation.by }] : [],
    ),
  );
  const records = loadRecords(context, kind, ids);
  if (owners.length === 0) return records.map((record) => ({ kind, property, record }));
  return owners.flatMap(({ owner, ownerProperty, by }) => {
    const ownerIds = records.map((record) => record[by]).filter((id): id is Id => typeof id === "string");
    return toFileUsages(owner, ownerProperty, ownerIds, context, loadRecords);
  });
}

/** Checks whether the user can read a file because of its records. */
export const canReadThroughRecords = (person: Person, id: Id, store: Store) =>
  findFileUsages(store, id, person, loadVisible).some(
    ({ kind, property, record }) =>
      canReadRecord(kind, record, person, store) && allows(kind.properties?.[property]?.read, person, record, store),
  );

/** Checks whether the user can change a file. That requires write permission for all records that contain it. */
export function canWriteThroughRecords(person: Person, id: Id, store: Store): boolean {
  const usages = findFileUsages(store, id, person, load);
  return usages.length > 0 && usages.every(({ kind, property, record }) => canWrite(kind, property, record, person, store));
}

/** Checks whether the user can write a property. Without a write rule for the kind or the property, nobody can. */
function canWrite(kind: Kind & { write?: PermissionRule }, property: string, record: Row, person: Person, store: Store): boolean {
  const permission = kind.properties?.[property]?.write;
  const hasRule = "write" in kind || permission !== undefined;
  return (
    hasRule &&
    canReadRecord(kind, record, person, store) &&
    allows(kind.write, person, record, store) &&
    allows(permission, person, record, store)
  );
}

type SentFile = { id?: unknown; name?: unknown };
/** Body with plain file ids, and the ids of added and renamed files. */
type AcceptedFiles = { body: Row; changed: Set<Id> };

const fileKindOf = ({ kinds }: Store): Kind & { write?: PermissionRule } => kinds.get(file.kind)!;

/** Files are sent as ids or as records. */
const readEntries = (sent: unknown): SentFile[] =>
  [sent].flat().map((entry): SentFile => (typeof entry === "object" ? (entry ?? {}) : { id: entry }));

/** Restores files from the trash, for forms that are saved days after the upload. */
function restoreFromTrash(context: Context, ids: Id[], currentIds: Id[]): void {
  const { store, person } = context;
  const files = fileKindOf(store);
  for (const record of load(context, files, ids))
    if (record.trashedAt && !currentIds.includes(record.id) && allows(files.write, person, record, store))
      store.update(file, record.id, { trashedAt: null });
}

type WritingContext = Context & {
  /** Gives a new file the content of another one. */
  copyContent: (id: Id, copyId: Id) => void;
};

/**
 * Copies files that other records contain too if they are added or renamed here, so that each record can rename its own. Returns the entries
 * with the ids of the copies. Entries without a name, such as attachments of emails, refer to the same file.
 */
function copySharedFiles(context: WritingContext, entries: SentFile[], currentIds: Id[]): SentFile[] {
  const { store, person, copyContent } = context;
  const files = fileKindOf(store);
  return entries.map((entry) => {
    const [record] = entry.name === undefined ? [] : loadVisible(context, files, [textOf(entry.id)]);
    if (!record || !canReadRecord(files, record, person, store)) return entry;
    const isAdded = !currentIds.includes(record.id);
    const usageCount = fileFields(store).flatMap(({ recordsWithFile }) => idsOf(store, recordsWithFile, record.id)).length;
    const isShared = usageCount > (isAdded ? 0 : 1);
    if (!isShared || (!isAdded && entry.name === record.name)) return entry;
    const { name, originalName, format, mimetype, size, width, height } = record as Stored<typeof file>;
    const values = { name, originalName, format, mimetype, size, width, height, assignment: "file", createdById: person.id } as const;
    const id = store.insert(file, values);
    copyContent(record.id, id);
    return { ...entry, id };
  });
}

/** Stores new names of files, if the user can change them. */
function rename({ store, person }: Context, entries: SentFile[], existing: ReadonlyMap<Id, Stored>): { renamed: Id[]; error?: FieldError } {
  const renamed: Id[] = [];
  let error: FieldError | undefined;
  for (const { id, name } of entries) {
    const record = existing.get(id as Id);
    if (!record || name === undefined || name === record.name) continue;
    if (!allows(fileKindOf(store).write, person, record, store)) continue;
    const result = readValue({ ...file.fields.name, required: false }, name);
    if (result.error) error = result.error;
    else store.update(file, record.id, { name: (result.value as string | null) ?? "" });
    renamed.push(record.id);
  }
  return { renamed, ...(error && { error }) };
}

/** Reads the files that were sent for a property. `currentIds` are the files that the property contains now. */
function readFileProperty(context: WritingContext, { kind, property, isList }: FileField, sent: unknown, currentIds: Id[]) {
  const { store, person } = context;
  const isEmbedded = kind.embeddedFiles?.includes(property);
  // Texts still display files in the trash, which are hidden everywhere else.
  const loadFiles = isEmbedded ? load : loadVisible;
  const sentEntries = readEntries(sent);
  restoreFromTrash(
    context,
    sentEntries.map(({ id }) => textOf(id)),
    currentIds,
  );
  // Texts refer to their files by id.
  const entries = isList && !isEmbedded ? copySharedFiles(context, sentEntries, currentIds) : sentEntries;
  const ids = entries.map(({ id }) => textOf(id));
  const files = fileKindOf(store);
  const found = new Map(loadFiles(context, files, ids).map((record) => [record.id, record]));
  const canAttach = (id: Id) => currentIds.includes(id) || (found.has(id) && canReadRecord(files, found.get(id)!, person, store));
  const { renamed, error: nameError } = rename(context, entries, found);
  const attachError: FieldError | undefined = ids.every(canAttach) ? undefined : { message: "unknown" };
  // Forms do not send hidden files, but these stay in the property.
  const hidden = currentIds.filter((id) => !ids.includes(id) && loadFiles(context, files, [id]).length === 0);
  return {
    value: isList ? [...ids, ...hidden] : ids[0],
    changed: [...renamed, ...[...found.keys()].filter((id) => !currentIds.includes(id))],
    error: nameError ?? attachError,
  };
}

/** Reads the files in a record's rows. Ids of other records' rows are ignored. */
function readFileRows(context: WritingContext, relation: OwnedRelation, sent: unknown, id?: Id): { value: unknown; changed: Id[] } {
  const { store } = context;
  const rowIds = id === undefined ? [] : idsOf(store, `SELECT id FROM ${quoted(relation.kind)} WHERE ${quoted(relation.by)} = ?`, id);
  const rows = [sent].flat().map((entry) => {
    const row = rowOf(entry);
    const rowId = relation.single ? rowIds[0] : rowIds.find((existingId) => existingId === row.id);
    return acceptFiles(context, store.kinds.get(relation.kind)!, row, rowId);
  });
  const bodies = rows.map(({ body }) => body);
  return { value: Array.isArray(sent) ? bodies : bodies[0], changed: rows.flatMap(({ changed }) => [...changed]) };
}

/**
 * Reads the files in a body, including new names. Only readable files can be attached, because attaching grants access. Renaming is
 * immediate, so call this in the transaction that stores the record.
 */
export function acceptFiles(context: WritingContext, kind: Kind, body: Row, id?: Id): AcceptedFiles {
  const { store } = context;
  const accepted: AcceptedFiles = { body: { ...body }, changed: new Set() };
  const errors: FieldErrors = {};
  function collect(property: string, { value, changed, error }: { value: unknown; changed: Id[]; error?: FieldError | undefined }) {
    accepted.body[property] = value;
    for (const id of changed) accepted.changed.add(id);
    if (error) errors[property] = [error];
  }
  for (const field of fileFields(store).filter((one) => one.kind.record.kind === kind.record.kind)) {
    const sent = body[field.property];
    // The validation of the body rejects invalid lists.
    const isInvalidList = field.isList && !Array.isArray(sent);
    if (!sent || isInvalidList) continue;
    collect(field.property, readFileProperty(context, field, sent, id === undefined ? [] : idsOf(store, field.filesOfRecord, id)));
  }
  for (const [property, relation] of Object.entries(store.kinds.fullKind(kind).record.relations))
    if (relation.type === "owned" && body[property] && canContainFiles(store, relation.kind))
      collect(property, readFileRows(context, relation, body[property], id));
  if (Object.keys(errors).length > 0) throw new HttpError(422, "validation", errors);
  return accepted;
}
