import { hash } from "node:crypto";
import type { IncomingMessage } from "node:http";
import { isDeepStrictEqual } from "node:util";
import { applyListChange } from "#common/listChange.ts";
import type { Id } from "#common/api.ts";
import { shiftOf } from "#common/ordering.ts";
import { number, type RecordDeclaration, type RelationsOf } from "#common/record.ts";
import { storeResponse, storedResponse } from "./storedResponses.ts";
import type { Call, Cause } from "./call.ts";
import { contextOf } from "./context.ts";
import { readChange, readField, writeChange } from "./data/change.ts";
import { acceptFiles, attachedFiles, closeRemovedFiles } from "./data/files.ts";
import { allows, draftOf, canReadRecord, type Kind, type PermissionRule } from "./data/kind.ts";
import { visibleTo } from "./data/load.ts";
import { tableOf, type Row, type Stored, type Values } from "./data/table.ts";
import type { Person } from "./person.ts";
import { recordResponse, getVisible } from "./records.ts";
import { forbidden, invalidFields, HttpError } from "./httpError.ts";
import type { Resource, CompletedChange } from "./resource.ts";
import { isRow } from "./rows.ts";
import { isEmpty, writableValues } from "./writableValues.ts";

// Operations on records. Each checks permissions and rules, stores the change, and notifies open pages.

/** Values of a command by declared names: properties, links, and complete nested rows. */
type CommandValues<D> = Values<D> & { [M in keyof RelationsOf<D>]?: unknown };
type CommandOptions<D> = {
  /** Permission for the command. Defaults to the resource's write permission. */
  permission?: PermissionRule<D>;
  /** Id of the record, if it is not in the path. */
  id?: Id;
};

/** Returns the record in the path, or throws without permission. */
export function permitted<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  { permission = kind.write, id = call.params.id! }: CommandOptions<D> = {},
): Stored<D> {
  const record = getVisible(call, kind, id);
  if (!allows(permission, call.person, record, call.store)) throw forbidden();
  return record;
}

/** Creates a record from a form, as far as the user can set its properties, or from a command's own values. */
export function create<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  values?: CommandValues<D>,
  { permission = kind.write }: CommandOptions<D> = {},
): Id {
  const { id: _, ...sent } = call.body;
  const body = values ?? writableValues(call, kind, kind.readBody?.(sent, call) ?? sent);
  if (!allows(permission, call.person, draftOf(kind, body), call.store)) throw forbidden();
  return write(call, kind, body).id;
}

/** Changes the record in the path. Does nothing if it already has the values, so that repeated requests have no further effect. */
export function change<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  values?: CommandValues<D>,
  command?: CommandOptions<D>,
): Id;
export function change<D extends RecordDeclaration, const V extends CommandValues<D>>(
  call: Call,
  kind: Resource<D>,
  values: (record: Stored<D>) => V,
  command?: CommandOptions<D>,
): Id;
export function change(
  call: Call,
  kind: Resource,
  values?: Row | ((record: Stored) => Row),
  command?: CommandOptions<RecordDeclaration>,
): Id {
  const { store } = call;
  return store.transaction(() => {
    const record = permitted(call, kind, command);
    const operationId = operationIdOf(call, `change of ${record.id}`);
    // The request is repeated after a lost response, and the record has not changed since the first attempt.
    if (operationId && storedResponse<ChangeResult>(store, operationId)?.updatedAt === record.updatedAt) return record.id;
    const commandValues = typeof values === "function" ? values(record) : values;
    const { isChanged } = commandValues
      ? write(call, kind, changedValues(commandValues, record), record)
      : save(call, kind, kind.readBody?.(call.body, call, record) ?? call.body, record);
    if (isChanged) broadcastChange(call, kind, record.id);
    if (isChanged && operationId)
      store.beforeCommit(() =>
        storeResponse(store, operationId, { updatedAt: store.get(kind.record, record.id)?.updatedAt } satisfies ChangeResult),
      );
    return record.id;
  });
}

/** Stored to recognize a repeated request. */
type ChangeResult = { updatedAt: unknown };

const changedValues = (values: Row, record: Row): Row =>
  Object.fromEntries(Object.entries(values).filter(([property, value]) => !isDeepStrictEqual(value, record[property])));

/** Runs an operation for each id in a list, in one transaction. @public */
export function forEachId(call: Call, property: string, work: (id: Id) => Id): Id[] {
  const ids = call.body[property];
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalidFields({ [property]: "list" });
  return call.store.transaction(() => [...new Set<Id>(ids)].map(work));
}

/** Throws if the record was changed since the client loaded it. */
export function checkVersion({ request }: Call, record?: Stored): void {
  const version = request.headers["if-match"];
  if (record && version && version !== record.updatedAt) throw new HttpError(412, "outdated");
}

/** Stores the permitted changes of a body by all rules of the resource. Without a record, creates one. */
export function save(call: Call, kind: Resource, sent: Row, record?: Stored): { id: Id; isChanged: boolean } {
  checkVersion(call, record);
  return write(call, kind, writableValues(call, kind, sent, record), record);
}

/** Stores a body by all rules of the resource, except for permissions. Without a record, creates one. */
function write(call: Call, declaredKind: Resource, body: Row, record?: Stored): { id: Id; isChanged: boolean } {
  if (record && isEmpty(body)) return { id: record.id, isChanged: false };
  const { person, store, service, tenant } = call;
  const kind = store.kinds.fullKind(declaredKind);
  const newId = record ? undefined : idFromIdempotencyKey(call, kind);
  const isRepeated = newId !== undefined && store.get(kind.record, newId) !== undefined;
  if (isRepeated) return { id: newId, isChanged: false };
  const written = store.transaction((): CompletedChange => {
    const copyContent = (id: Id, copyId: Id) => service.fileStorage.copy(tenant, id, copyId);
    const fileContext = { ...contextOf(store, person), copyContent };
    const files = acceptFiles(fileContext, kind, record ? withFullLists(call, kind, body, record.id) : body, record?.id);
    const change = readChange(store, kind.record, files.body, record?.id);
    // Forms do not change the order, which only `move` does.
    if (kind.isReorderable) {
      if (record) delete change.values.ordering;
      else change.values.ordering = lastOrdering(call, kind);
    }
    kind.check?.(call, change, record);
    const stored = newId ? { ...change, values: { ...change.values, id: newId } } : change;
    const previousFiles = record ? attachedFiles(store, kind, record.id) : [];
    const completed = { id: writeChange(store, kind.record, stored, record?.id), before: record, change, body };
    closeRemovedFiles(store, kind, completed.id, previousFiles, person.id);
    kind.inTransaction?.(call, completed);
    broadcastFileChanges(call, files.changed);
    store.beforeCommit(() => kind.beforeCommit?.(call, completed));
    return completed;
  });
  return { id: written.id, isChanged: true };
}

/** Replaces partial changes of links by complete lists. */
function withFullLists({ store }: Call, { record }: Kind, body: Row, id: Id): Row {
  const links = Object.entries(record.relations).filter(([property, { type }]) => type === "links" && isRow(body[property]));
  return {
    ...body,
    ...Object.fromEntries(
      links.map(([property]) => [property, applyListChange(body[property], () => store.getLinks(record, id, property))]),
    ),
  };
}

/** Always returns the same id for a text, so that a repeated request finds the record that it has created. */
export const idFrom = (text: string): Id => hash("sha256", text).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, "$1-$2-$3-$4-$5");

/** Number of times that a request has run each operation, such as creating a loan. */
const operationCounts = new WeakMap<IncomingMessage, Record<string, number>>();

/**
 * Returns the id of a new record, derived from the request's idempotency key and the user. A repeated request thereby finds its record.
 * Commands with `idempotent` do not need this.
 */
export const idFromIdempotencyKey = (call: Call, { record }: Kind): Id | undefined => operationIdOf(call, record.kind);

function operationIdOf({ request, person }: Call, operation: string): Id | undefined {
  const idempotencyKey = request.headers["idempotency-key"];
  if (!idempotencyKey) return undefined;
  const counts = operationCounts.get(request) ?? {};
  counts[operation] = (counts[operation] ?? 0) + 1;
  operationCounts.set(request, counts);
  return idFrom(JSON.stringify([person.id, idempotencyKey, operation, counts[operation]]));
}

/** Returns the `ordering` that adds a record to the end of the list, which shows the highest one first. */
const lastOrdering = ({ store }: Call, { record }: Kind) =>
  store.first<{ last: number }>(`SELECT coalesce(min(ordering), 2) - 1 AS last FROM ${tableOf(record).name}`)!.last;

/** Moves a record to the position of another one. */
export function move(call: Call, kind: Resource): Id {
  const record = permitted(call, kind);
  const to = readField("ordering", number({ integer: true, required: true }), call.body.ordering);
  const { name } = tableOf(kind.record);
  const { first, last, by } = shiftOf(record.ordering as number, to);
  const shifted = call.store.transaction(() => {
    const others = call.store.all<{ id: Id }>(
      `UPDATE ${name} SET ordering = ordering + ? WHERE ordering BETWEEN ? AND ? AND id <> ? RETURNING id`,
      by,
      first,
      last,
      record.id,
    );
    call.store.run(`UPDATE ${name} SET ordering = ? WHERE id = ?`, to, record.id);
    return others;
  });
  for (const { id } of [record, ...shifted]) broadcastChange(call, kind, id);
  return record.id;
}

/** Deletes a record and returns its last state. */
export function remove(call: Call, declaredKind: Resource) {
  const kind = call.store.kinds.fullKind(declaredKind);
  const record = permitted(call, kind);
  kind.checkRemoval?.(call, record);
  const response = recordResponse(call, kind, record.id);
  const { service, tenant, page } = call;
  // Determined before the deletion, because it depends on the record.
  const audience = service.events.audience(
    tenant,
    createReaderCheck(call, kind, record.id, { includesPublicReaders: kind.toPublic !== undefined }),
  );
  call.store.transaction(() => {
    if (kind.deletedAtProperty) call.store.update(kind.record, record.id, { [kind.deletedAtProperty]: call.now.toISOString() });
    else call.store.remove(kind.record, record.id);
    kind.inTransaction?.(call, { id: record.id, before: record });
    call.store.beforeCommit(() => kind.beforeCommit?.(call, { id: record.id, before: record }));
  });
  if (call.store.hasUnfinishedDeletions) void service.jobs.runDue();
  const payload = { data: { kind: kind.record.kind, id: record.id } };
  service.events.send(tenant, "records:item.delete", payload, ({ id }) => audience.has(id), page);
  return response;
}

/** Broadcasts the change to other pages whose user can read the record. */
export function broadcastChange(cause: Cause, kind: Resource, id: Id): void {
  if (!kind.event) return;
  if (typeof kind.event === "function") return kind.event(cause, id);
  const { service, tenant, page } = cause;
  service.events.send(tenant, kind.event, { data: { id } }, createReaderCheck(cause, kind, id), page);
}

/**
 * Returns a function that checks whether a person can read a record, or at least its public properties with `includesPublicReaders`. The
 * record is loaded once for all people.
 */
function createReaderCheck({ tenant: { store } }: Cause, kind: Kind, id: Id, { includesPublicReaders = false } = {}) {
  const isVisible = visibleTo(store, kind, id);
  let record: Stored | null | undefined;
  return (person: Person): boolean => {
    if (record === undefined) record = store.get(kind.record, id) ?? null;
    return record !== null && isVisible(person) && (includesPublicReaders || canReadRecord(kind, record, person, store));
  };
}

/** Notifies open pages of changed files. */
function broadcastFileChanges(call: Call, ids: Iterable<Id>): void {
  for (const id of ids) broadcastChange(call, call.store.kinds.get("file") as Resource, id);
}
