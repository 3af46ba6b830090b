import { languageCodes, type Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Call } from "./call.ts";
import { isOpen, pick, visibleProperties, type Kind } from "./data/kind.ts";
import { list, totalOf, type Condition, type Listed, type ListRequest } from "./data/list.ts";
import { load, loadVisible } from "./data/load.ts";
import { propertyOf } from "./data/order.ts";
import { ResponseBuilder } from "./data/reply.ts";
import { tableOf, type Row, type Stored } from "./data/table.ts";
import { collectRows } from "./heavy/gather.ts";
import { forbidden, notFound } from "./refusal.ts";
import type { Resource } from "./resource.ts";

// Functions for reading records, also for features with their own routes.

/** Returns the requested list, as visible to the user. */
export function answerList(
  call: Call,
  kind: Resource,
  { records, total }: Listed = listFor(call, kind),
  reply = new ResponseBuilder(call, kind),
) {
  reply.add(kind, records, call.query.names("relations"));
  return reply.envelope(
    records.map((record) => record.id),
    { total, core: { languages: [...languageCodes] } },
  );
}

/** Opens a list to users who select its records elsewhere. They only get these properties. */
export function openByName<D extends RecordDeclaration>(kind: Resource<D>, keys: Permission[], properties: string[]) {
  const named: Resource<D> = { ...kind, reduce: (record) => pick(record, properties) };
  return ({ person }: Call) => (typeof kind.read === "string" && !person.can(kind.read) && person.canAny(keys) ? named : kind);
}

/** Returns the requested records in order; `more` overrides parts of the query. */
export function listFor<D extends RecordDeclaration>(call: Call, kind: Resource<D>, more?: Partial<ListRequest>): Listed<D> {
  return list(call, kind, requestFor(call, kind, more));
}

/** Returns the number of requested records. */
export async function countFor<D extends RecordDeclaration>(call: Call, kind: Resource<D>, more?: Partial<ListRequest>): Promise<number> {
  const [found] = await collectRows<{ total: number }>(call, totalOf(call.store.kinds.whole(kind), requestFor(call, kind, more)));
  return found!.total;
}

function requestFor<D extends RecordDeclaration>(call: Call, given: Resource<D>, more: Partial<ListRequest> = {}): ListRequest {
  const { query, store, person } = call;
  const kind = store.kinds.whole(given);
  if (!kind.reduce && typeof kind.read === "string" && !person.can(kind.read)) throw forbidden();
  const isSeen = visibleProperties(kind, call);
  const [orderBy] = query.names("orderBy");
  const sorts = Object.entries(kind.sorts ?? {}).find(([name]) => name === orderBy)?.[1];
  const number = query.count("page");
  const searchIn = query.names("searchParams");
  return {
    search: query.text("search"),
    searchIn: tableOf(kind.record).folded.filter((property) => isSeen(property) && (searchIn.length === 0 || searchIn.includes(property))),
    orderBy: sorts?.every((sort) => isSeen(propertyOf(sort))) ? sorts : "updatedAt",
    descending: query.text("orderDir") === "DESC",
    page: number === undefined ? undefined : { number, size: Math.min(query.count("perPage") ?? 25, 1000) },
    ...more,
    conditions: [...conditionsOf(call, kind, isSeen), ...(more.conditions ?? [])],
  };
}

function conditionsOf(call: Call, kind: Resource, isSeen: (property: string) => boolean): Condition[] {
  const filters = Object.entries(kind.filters ?? {}).map(([name, { of, where, usual = [] }]) => {
    const asked = call.query.text(name) && of.every(isSeen) ? call.query.list(name) : usual;
    return asked.length > 0 ? where(asked, call, kind.record) : undefined;
  });
  return [kind.visible?.(call), kind.narrow?.(call), ...filters].flat().filter((condition) => condition !== undefined);
}

/** Returns a record with the requested relations. */
export const answerOne = (call: Call, kind: Kind, id: Id) => answerWith(call, kind, id, [existing(call, kind, id)]);

/** Returns the changed records, as visible to the user. */
export const answerWritten = <Result extends Id | Id[]>(call: Call, kind: Kind, result: Result) =>
  answerWith(call, kind, result, loadVisible(call, kind, [result].flat()));

function answerWith<Result extends Id | Id[]>(call: Call, kind: Kind, result: Result, records: Stored[]) {
  const reply = new ResponseBuilder(call, kind);
  reply.add(kind, records, call.query.names("relations"));
  return reply.envelope(result);
}

/** Returns a record, or throws if the user cannot see it. */
export function existing<D extends RecordDeclaration>(call: Call, kind: Kind<D>, id: Id): Stored<D> {
  const [record] = load(call, kind, [id]);
  if (!record || (kind.staysAs && (record as Row)[kind.staysAs])) throw notFound();
  const isClosed = !kind.reduce && !isOpen(kind, record, call.person, call.store);
  if (isClosed || (kind.visible && loadVisible(call, kind, [id]).length === 0)) throw forbidden();
  return record;
}
