import { maxPageSize, type Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Call } from "./call.ts";
import { canReadRecord, pick, visibleProperties, type Kind } from "./data/kind.ts";
import { list, totalOf, type Condition, type ListResult, type ListRequest } from "./data/list.ts";
import { load, loadVisible } from "./data/load.ts";
import { sortProperty } from "./data/order.ts";
import { ResponseBuilder } from "./data/responseBuilder.ts";
import { tableOf, type Row, type Stored } from "./data/table.ts";
import { serviceInfo } from "./serviceInfo.ts";
import { collectRows } from "./processPool/collectRows.ts";
import { forbidden, notFound } from "./httpError.ts";
import type { Resource } from "./resource.ts";

// Functions for reading records, also for features with their own routes.

/** Returns the requested list, as visible to the user. */
export function listResponse(
  call: Call,
  kind: Resource,
  { records, total }: ListResult = listFor(call, kind),
  response = new ResponseBuilder(call, kind),
) {
  response.add(kind, records, call.query.names("relations"));
  return response.envelope(
    records.map((record) => record.id),
    { total, core: serviceInfo },
  );
}

/**
 * Opens a list to users who cannot read its records, but select them in a picker, which requires one of `keys`. They only get `properties`.
 * Returns a function for the kind to use for a request.
 */
export function withPickerAccess<D extends RecordDeclaration>(kind: Resource<D>, keys: Permission[], properties: string[]) {
  const limited: Resource<D> = { ...kind, toPublic: (record) => pick(record, properties) };
  return ({ person }: Call) => {
    const canRead = typeof kind.read !== "string" || person.can(kind.read);
    return !canRead && person.canAny(keys) ? limited : kind;
  };
}

/** Returns the requested records in order; `overrides` replaces parts of the query. */
export function listFor<D extends RecordDeclaration>(call: Call, kind: Resource<D>, overrides?: Partial<ListRequest>): ListResult<D> {
  return list(call, kind, requestFor(call, kind, overrides));
}

/** Returns the number of requested records. */
export async function countFor<D extends RecordDeclaration>(
  call: Call,
  kind: Resource<D>,
  overrides?: Partial<ListRequest>,
): Promise<number> {
  const [found] = await collectRows<{ total: number }>(call, totalOf(call.store.kinds.fullKind(kind), requestFor(call, kind, overrides)));
  return found!.total;
}

function requestFor<D extends RecordDeclaration>(call: Call, declaredKind: Resource<D>, overrides: Partial<ListRequest> = {}): ListRequest {
  const { query, store, person } = call;
  const kind = store.kinds.fullKind(declaredKind);
  if (!kind.toPublic && typeof kind.read === "string" && !person.can(kind.read)) throw forbidden();
  const isVisible = visibleProperties(kind, call);
  const [requestedOrder] = query.names("orderBy");
  const orderBy = requestedOrder ?? orderOfFilters(call, kind);
  const sorts = Object.entries(kind.sorts ?? {}).find(([name]) => name === orderBy)?.[1];
  const pageNumber = query.count("page");
  const searchIn = query.names("searchParams");
  return {
    search: query.text("search"),
    searchIn: tableOf(kind.record).folded.filter(
      (property) => isVisible(property) && (searchIn.length === 0 || searchIn.includes(property)),
    ),
    orderBy: sorts?.every((sort) => isVisible(sortProperty(sort))) ? sorts : "updatedAt",
    descending: requestedOrder ? query.text("orderDir") === "DESC" : orderBy !== undefined,
    page: pageNumber === undefined ? undefined : { number: pageNumber, size: Math.min(query.count("perPage") ?? 25, maxPageSize) },
    ...overrides,
    conditions: [...conditionsOf(call, kind, isVisible), ...(overrides.conditions ?? [])],
  };
}

/** Returns the order that a requested filter determines. */
const orderOfFilters = ({ query }: Call, { filters = {} }: Resource) =>
  Object.entries(filters).find(([name, { orderBy }]) => orderBy && query.text(name))?.[1].orderBy;

function conditionsOf(call: Call, kind: Resource, isVisible: (property: string) => boolean): Condition[] {
  const filters = Object.entries(kind.filters ?? {}).map(([name, { of, where, defaultValues = [] }]) => {
    const values = call.query.text(name) && of.every(isVisible) ? call.query.list(name) : defaultValues;
    return values.length > 0 ? where(values, call, kind.record) : undefined;
  });
  return [kind.visible?.(call), kind.restrict?.(call), ...filters].flat().filter((condition) => condition !== undefined);
}

/** Returns a record with the requested relations. */
export const recordResponse = (call: Call, kind: Kind, id: Id) => buildResponse(call, kind, id, [getVisible(call, kind, id)]);

/** Returns the changed records, as visible to the user. */
export const changeResponse = <Result extends Id | Id[]>(call: Call, kind: Kind, result: Result) =>
  buildResponse(call, kind, result, loadVisible(call, kind, [result].flat()));

function buildResponse<Result extends Id | Id[]>(call: Call, kind: Kind, result: Result, records: Stored[]) {
  const response = new ResponseBuilder(call, kind);
  response.add(kind, records, call.query.names("relations"));
  return response.envelope(result);
}

/** Returns a record, or throws if the user cannot see it. */
export function getVisible<D extends RecordDeclaration>(call: Call, kind: Kind<D>, id: Id): Stored<D> {
  const [record] = load(call, kind, [id]);
  if (!record) throw notFound();
  const isDeleted = kind.deletedAtProperty !== undefined && Boolean((record as Row)[kind.deletedAtProperty]);
  if (isDeleted) throw notFound();
  if (!kind.toPublic && !canReadRecord(kind, record, call.person, call.store)) throw forbidden();
  if (kind.visible && loadVisible(call, kind, [id]).length === 0) throw forbidden();
  return record;
}
