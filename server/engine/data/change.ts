import type { Id } from "#common/api.ts";
import type { Field, FieldValue, LinksRelation, OwnedRelation, RecordDeclaration } from "#common/record.ts";
import type { records } from "#common/records/index.ts";
import { defaultOf, readValue } from "#common/values.ts";
import { invalidFields, HttpError, type FieldError, type FieldErrors } from "../httpError.ts";
import { countEntries, maxEntries, rowOf, tooManyEntries } from "../rows.ts";
import type { Store } from "./store.ts";
import { quoted, type Row, type Values } from "./table.ts";

/** Change of an owned row, or a new row without an id. */
type RowChange<D = RecordDeclaration> = { id: Id | undefined; change: Change<D> };
/** Returns the declaration of a kind. */
type DeclaredAs<K> = K extends keyof typeof records ? (typeof records)[K] : RecordDeclaration;
/** Changes of a record's owned rows, by relation. */
type OwnedRowChanges<D> = D extends { relations: infer R }
  ? string extends keyof R
    ? Record<string, RowChange[]>
    : {
        -readonly [M in keyof R as R[M] extends { type: "owned" } ? M : never]?: R[M] extends { kind: infer K }
          ? RowChange<DeclaredAs<K>>[]
          : never;
      }
  : never;

/** Parsed request body: the record's properties, links, and complete nested rows. */
export type Change<D = RecordDeclaration> = { values: Values<D>; links: Record<string, Id[]>; rows: OwnedRowChanges<D> };

/** Validates a single value of a request by the rules of a field. */
export function readField<const F extends Field>(name: string, field: F, sent: unknown): FieldValue<F> {
  const result = readValue(field, sent ?? null);
  if (result.error) throw invalidFields({ [name]: [result.error] });
  return result.value as FieldValue<F>;
}

/** Validates a body by the record's declaration; without an id, for a new record. Throws all errors at once. */
export function readChange<D extends RecordDeclaration>(store: Store, record: D, body: Row, id?: Id): Change<D> {
  const errors: FieldErrors = {};
  const declared = store.kinds.fullRecord(record);
  const oversized = Object.keys(declared.relations).filter((property) => countEntries(body[property]) > maxEntries);
  if (oversized.length > 0) throw invalidFields(Object.fromEntries(oversized.map((property) => [property, tooManyEntries])));
  const change = read(store, declared, body, id, errors);
  if (Object.keys(errors).length > 0) throw new HttpError(422, "validation", errors);
  return change as Change<D>;
}

/** Reads a body as a change. Adds the errors of invalid properties to `errors`. */
function read(store: Store, record: RecordDeclaration, body: Row, id: Id | undefined, errors: FieldErrors): Change {
  const change: Change = { values: {}, links: {}, rows: {} };
  for (const [property, field] of Object.entries(record.fields)) {
    // Rows cannot be moved to another owner.
    const sent = field.type === "link" && field.owner ? undefined : body[property];
    if (sent === undefined && id !== undefined) continue;
    const result = readValue(field, sent === undefined ? defaultOf(field) : sent);
    if (result.error) errors[property] = [result.error];
    else if (field.type === "link" && result.value !== null && !exists(store, field.kind, result.value))
      errors[property] = [{ message: "unknown" }];
    else change.values[property] = result.value;
  }
  for (const [property, relation] of Object.entries(record.relations)) {
    const sent = body[property];
    if (sent === undefined || relation.type === "many") continue;
    const fieldErrors: FieldError[] = [];
    if (relation.type === "owned" && relation.single) change.rows[property] = readRow(store, relation, sent, id, fieldErrors);
    else if (!Array.isArray(sent)) fieldErrors.push({ message: "list" });
    else if (relation.type === "links") change.links[property] = readLinks(store, relation, sent, fieldErrors);
    else change.rows[property] = readRows(store, relation, sent, id, fieldErrors);
    if (fieldErrors.length > 0) errors[property] = fieldErrors;
  }
  return change;
}

function readLinks(store: Store, { kind }: LinksRelation, sent: unknown[], errors: FieldError[]): Id[] {
  if (!sent.every((id) => exists(store, kind, id))) errors.push({ message: "unknown" });
  return [...new Set(sent as Id[])];
}

/** Entries with an id update rows of this record. Rows that were deleted meanwhile are created again. */
function readRows(store: Store, { kind, by, orderBy }: OwnedRelation, sent: unknown[], owner: Id | undefined, errors: FieldError[]) {
  const { record } = store.kinds.get(kind)!;
  const currentIds = new Set(owner === undefined ? [] : rowIdsOf(store, kind, by, owner));
  const withoutOwner = { ...record, fields: Object.fromEntries(Object.entries(record.fields).filter(([property]) => property !== by)) };
  return sent.map((entry, index) => {
    const row = rowOf(entry);
    const id = owner !== undefined && exists(store, kind, row.id) ? (row.id as Id) : undefined;
    if (id !== undefined && !currentIds.has(id)) errors.push({ message: "foreign" });
    // A second entry with the same id is an error, too.
    if (id !== undefined) currentIds.delete(id);
    const rowErrors: FieldErrors = {};
    const change = read(store, withoutOwner, orderBy === "ordering" ? { ordering: index, ...row } : row, id, rowErrors);
    errors.push(...Object.values(rowErrors).flat());
    return { id, change };
  });
}

/** Reads the only row of a relation. An existing row is updated, whatever id was sent. */
function readRow(store: Store, relation: OwnedRelation, sent: unknown, owner: Id | undefined, errors: FieldError[]) {
  if (sent === null) return [];
  const [id] = owner === undefined ? [] : rowIdsOf(store, relation.kind, relation.by, owner);
  return readRows(store, relation, [{ ...rowOf(sent), id }], owner, errors);
}

/** Stores a change in one transaction. Returns the record's id. */
export const writeChange = <D extends RecordDeclaration>(store: Store, record: D, change: Change<D>, id?: Id): Id =>
  store.transaction(() => write(store, record, change, id));

/** Stores a change within the current transaction. A separate one for each of thousands of rows would be slow. */
function write(store: Store, declared: RecordDeclaration, change: Change, id?: Id): Id {
  const record = store.kinds.fullRecord(declared);
  const recordId = id ?? store.insert(record, change.values);
  if (id !== undefined) store.update(record, id, change.values);
  for (const [property, ids] of Object.entries(change.links)) store.setLinks<RecordDeclaration>(record, recordId, property, ids);
  for (const [property, rows] of Object.entries(change.rows)) {
    const { kind, by } = record.relations[property] as OwnedRelation;
    const rowRecord = store.kinds.get(kind)!.record;
    const keptIds = new Set(rows.map((row) => row.id));
    for (const currentId of rowIdsOf(store, kind, by, recordId))
      if (!keptIds.has(currentId)) store.removeInTransaction(rowRecord, currentId);
    for (const row of rows)
      if (!row.id || !isEmptyChange(row.change))
        write(store, rowRecord, { ...row.change, values: { ...row.change.values, [by]: recordId } }, row.id);
  }
  return recordId;
}

/** Checks whether a change has no content, because the form only sent the id of an unchanged row. */
const isEmptyChange = ({ values, links, rows }: Change) =>
  [values, links, rows].every((properties) => Object.keys(properties).length === 0);

const rowIdsOf = (store: Store, kind: string, by: string, owner: Id) =>
  store.all<{ id: Id }>(`SELECT id FROM ${quoted(kind)} WHERE ${quoted(by)} = ?`, owner).map((row) => row.id);

const exists = (store: Store, kind: string, id: unknown) =>
  typeof id === "string" && store.first(`SELECT 1 FROM ${quoted(kind)} WHERE id = ?`, id) !== undefined;
