import { hash } from "node:crypto";
import type { IncomingMessage } from "node:http";
import { isDeepStrictEqual } from "node:util";
import type { Id } from "#common/api.ts";
import { shiftOf } from "#common/ordering.ts";
import { number, type RecordDeclaration, type RelationsOf } from "#common/record.ts";
import { keepAnswer, keptAnswer } from "./answers.ts";
import type { Call, Cause } from "./call.ts";
import { readChange, readOne, writeChange } from "./data/change.ts";
import { acceptFiles } from "./data/files.ts";
import { allows, draftOf, isOpen, type Kind, type PermissionRule } from "./data/kind.ts";
import { knownTo } from "./data/load.ts";
import { tableOf, type Row, type Stored, type Values } from "./data/table.ts";
import type { Person } from "./person.ts";
import { answerOne, existing } from "./records.ts";
import { forbidden, invalid, HttpError } from "./refusal.ts";
import type { Resource, Written } from "./resource.ts";
import { isRow, listAfter } from "./rows.ts";
import { isEmpty, writableValues } from "./wanted.ts";

// Operations on records. Each checks permissions and rules, stores the change, and notifies open pages.

/** Values of a command by declared names: properties, links, and complete nested rows. */
type Given<D> = Values<D> & { [M in keyof RelationsOf<D>]?: unknown };
type Command<D> = {
  /** Permission for the command. Defaults to the resource's write permission. */
  permission?: PermissionRule<D>;
  /** Id of the record, if it is not in the path. */
  id?: Id;
};

/** Returns the record in the path, or throws without permission. */
export function permitted<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  { permission = kind.write, id = call.params.id! }: Command<D> = {},
): Stored<D> {
  const record = existing(call, kind, id);
  if (!allows(permission, call.person, record, call.store)) throw forbidden();
  return record;
}

/** Creates a record from a form, as far as the user can set its properties, or from a command's own values. */
export function create<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  values?: Given<D>,
  { permission = kind.write }: Command<D> = {},
): Id {
  const { id: _, ...sent } = call.body;
  const body = values ?? writableValues(call, kind, kind.readBody?.(sent, call) ?? sent);
  if (!allows(permission, call.person, draftOf(kind, body), call.store)) throw forbidden();
  return put(call, kind, body).id;
}

/** Changes the record in the path. Does nothing if it already has the values, so that repeated requests have no further effect. */
export function change<D extends RecordDeclaration>(call: Call, kind: Resource<D>, values?: Given<D>, command?: Command<D>): Id;
export function change<D extends RecordDeclaration, const V extends Given<D>>(
  call: Call,
  kind: Resource<D>,
  values: (record: Stored<D>) => V,
  command?: Command<D>,
): Id;
export function change(call: Call, kind: Resource, values?: Row | ((record: Stored) => Row), command?: Command<RecordDeclaration>): Id {
  const { store } = call;
  return store.transaction(() => {
    const record = permitted(call, kind, command);
    const attempt = attemptAt(call, `change of ${record.id}`);
    // repeated after a lost response, without other changes meanwhile
    if (attempt && keptAnswer<Left>(store, attempt)?.updatedAt === record.updatedAt) return record.id;
    const given = typeof values === "function" ? values(record) : values;
    const { isChanged } = given
      ? put(call, kind, newsIn(given, record), record)
      : save(call, kind, kind.readBody?.(call.body, call, record) ?? call.body, record);
    if (isChanged) broadcastChange(call, kind, record.id);
    if (isChanged && attempt)
      store.beforeCommit(() => keepAnswer(store, attempt, { updatedAt: store.get(kind.record, record.id)?.updatedAt } satisfies Left));
    return record.id;
  });
}

/** The result of a change. */
type Left = { updatedAt: unknown };

const newsIn = (values: Row, record: Row): Row =>
  Object.fromEntries(Object.entries(values).filter(([property, value]) => !isDeepStrictEqual(value, record[property])));

/** Runs an operation for each id in a list, in one transaction. */
export function onEach(call: Call, property: string, work: (id: Id) => Id): Id[] {
  const ids = call.body[property];
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalid({ [property]: "list" });
  return call.store.transaction(() => [...new Set<Id>(ids)].map(work));
}

/** Throws if the record was changed since the client loaded it. */
export function checkVersion({ request }: Call, record?: Stored): void {
  const over = request.headers["if-match"];
  if (record && over && over !== record.updatedAt) throw new HttpError(412, "outdated");
}

/** Stores the permitted changes of a body by all rules of the resource. Without a record, creates one. */
export function save(call: Call, kind: Resource, sent: Row, record?: Stored): { id: Id; isChanged: boolean } {
  checkVersion(call, record);
  return put(call, kind, writableValues(call, kind, sent, record), record);
}

function put(call: Call, given: Resource, body: Row, record?: Stored): { id: Id; isChanged: boolean } {
  if (record && isEmpty(body)) return { id: record.id, isChanged: false };
  const { person, store } = call;
  const kind = store.kinds.whole(given);
  const newId = record ? undefined : idOfAttempt(call, kind);
  if (newId && store.get(kind.record, newId)) return { id: newId, isChanged: false };
  const written = store.transaction((): Written => {
    const files = acceptFiles(store, person, kind, record ? withWholeLists(call, kind, body, record.id) : body, record?.id);
    const change = readChange(store, kind.record, files.body, record?.id);
    if (kind.dragged) {
      if (record) delete change.values.ordering;
      else change.values.ordering = nextPlace(call, kind);
    }
    kind.check?.(call, change, record);
    const stored = newId ? { ...change, values: { ...change.values, id: newId } } : change;
    const done = { id: writeChange(store, kind.record, stored, record?.id), before: record, change, body };
    kind.alongside?.(call, done);
    announceFiles(call, files.changed);
    store.beforeCommit(() => kind.afterwards?.(call, done));
    return done;
  });
  return { id: written.id, isChanged: true };
}

/** Replaces partial changes of links by complete lists. */
function withWholeLists({ store }: Call, { record }: Kind, body: Row, id: Id): Row {
  const links = Object.entries(record.relations).filter(([property, { type }]) => type === "links" && isRow(body[property]));
  return {
    ...body,
    ...Object.fromEntries(links.map(([property]) => [property, listAfter(body[property], () => store.getLinks(record, id, property))])),
  };
}

/** Derives a deterministic id, so that a repeated request finds the record that it has created. */
export const idFrom = (text: string): Id => hash("sha256", text).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, "$1-$2-$3-$4-$5");

/** Number of records of each kind that a request has created, and of its changes to each record. */
const made = new WeakMap<IncomingMessage, Record<string, number>>();

/**
 * Returns the id of a new record, derived from the request's idempotency key and the user. A repeated request thereby finds its record.
 * Commands with `once` do not need this.
 */
export const idOfAttempt = (call: Call, { record }: Kind): Id | undefined => attemptAt(call, record.kind);

function attemptAt({ request, person }: Call, what: string): Id | undefined {
  const mark = request.headers["idempotency-key"];
  if (!mark) return undefined;
  const counts = made.get(request) ?? {};
  counts[what] = (counts[what] ?? 0) + 1;
  made.set(request, counts);
  return idFrom(JSON.stringify([person.id, mark, what, counts[what]]));
}

const nextPlace = ({ store }: Call, { record }: Kind) =>
  store.first<{ next: number }>(`SELECT coalesce(max(ordering), 0) + 1 AS next FROM ${tableOf(record).name}`)!.next;

/** Moves a record to the position of another one. */
export function move(call: Call, kind: Resource): Id {
  const record = permitted(call, kind);
  const to = readOne("ordering", number({ integer: true, required: true }), call.body.ordering);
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
export function remove(call: Call, given: Resource) {
  const kind = call.store.kinds.whole(given);
  const record = permitted(call, kind);
  kind.checkRemoval?.(call, record);
  const answer = answerOne(call, kind, record.id);
  const { service, tenant, page } = call;
  // Determined first, because it depends on the record.
  const audience = service.events.audience(tenant, readerOf(call, kind, record.id, !!kind.reduce));
  call.store.transaction(() => {
    if (kind.staysAs) call.store.update(kind.record, record.id, { [kind.staysAs]: call.now.toISOString() });
    else call.store.remove(kind.record, record.id);
    kind.alongside?.(call, { id: record.id, before: record });
    call.store.beforeCommit(() => kind.afterwards?.(call, { id: record.id, before: record }));
  });
  const gone = { data: { kind: kind.record.kind, id: record.id } };
  service.events.send(tenant, "records:item.delete", gone, ({ id }) => audience.has(id), page);
  return answer;
}

/** Broadcasts the change to other pages whose user can read the record. */
export function broadcastChange(cause: Cause, kind: Resource, id: Id): void {
  if (!kind.event) return;
  if (typeof kind.event === "function") return kind.event(cause, id);
  const { service, tenant, page } = cause;
  service.events.send(tenant, kind.event, { data: { id } }, readerOf(cause, kind, id), page);
}

/** Returns a function that checks who may read a record, at least its public part. The record is loaded once for all people. */
function readerOf({ tenant: { store } }: Cause, kind: Kind, id: Id, isPartEnough = false) {
  const isKnown = knownTo(store, kind, id);
  let record: Stored | null | undefined;
  return (person: Person): boolean => {
    if (record === undefined) record = store.get(kind.record, id) ?? null;
    return record !== null && isKnown(person) && (isPartEnough || isOpen(kind, record, person, store));
  };
}

/** Also updates pages that list the files of records. */
function announceFiles(call: Call, ids: Iterable<Id>): void {
  for (const id of ids) broadcastChange(call, call.store.kinds.get("file") as Resource, id);
}
