import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Context } from "../context.ts";
import type { Sql, Value } from "./database.ts";
import type { Kind } from "./kind.ts";
import { columnsOf, load } from "./load.ts";
import { orderOf, type Sort } from "./order.ts";
import { searchFor, type Search } from "./search.ts";
import { tableOf, type Row, type Stored } from "./table.ts";

/**
 * Condition for the records of a list. `perRow` is the same condition in a form that is faster for checking rows one by one, which happens
 * if nearly all of them match.
 */
export type Condition = Sql & { perRow?: Sql };

export type ListRequest = {
  /** Search text. */
  search?: string | undefined;
  /** Properties to search. Defaults to all folded ones. */
  searchIn?: string[] | undefined;
  conditions?: Condition[];
  /** Sort orders; later ones apply to equal records. Folded text is sorted alphabetically. */
  orderBy: Sort | Sort[];
  descending?: boolean;
  /** Without it, all records are returned. */
  page?: { number: number; size: number } | undefined;
  /** Returns any matches up to this number, unsorted. The total is then the number of returned records. */
  sampleSize?: number | undefined;
  /** Only with `sampleSize`: condition that replaces the search. */
  foundBy?: Sql | undefined;
  /** Returns only this record, with its position in the list. */
  positionOf?: Id | undefined;
};

export type ListResult<D = RecordDeclaration> = { records: Stored<D>[]; total: number; position?: number };

/** Maximum number of search results for which a sample is read from the search index. */
const maxIndexedResults = 1000;

/** Returns the requested records and their total number. Records without a value come last, equal ones are sorted by id. */
export function list<D extends RecordDeclaration>(context: Context, declaredKind: Kind<D>, request: ListRequest): ListResult<D> {
  const kind = context.store.kinds.fullKind(declaredKind);
  const { name } = tableOf(kind.record);
  const { conditions = [], page, descending = false } = request;
  const sorts = [request.orderBy].flat();
  const search = searchFor(kind.record, request.search ?? "", request.searchIn);
  if (request.sampleSize) return readSample(context, kind, request, search);
  const matching = allOf(search ? [search.indexed, ...conditions] : conditions);
  const orderWith = (options: { avoidsIndex: boolean }) => orderOf(context, kind.record, { sorts, descending, ...options });
  if (request.positionOf) return findPosition(context, kind, request.positionOf, matching, orderWith({ avoidsIndex: true }));
  if (!page) {
    const records = read(context, kind, matching, orderWith({ avoidsIndex: search !== undefined }));
    return { records, total: records.length };
  }

  const total = count(context, totalOf(kind, request));
  const skipped = (page.number - 1) * page.size;
  if (skipped >= total) return { records: [], total };
  // There are two ways to read a page: rows in the order of the list until the page is full, or all matches, which are then sorted. The
  // sign "+" prevents SQLite from using an index for the slower way.
  const rowsPerMatch = count(context, totalOf(kind, {})) / total;
  const rowsUntilPageIsFull = (skipped + page.size) * rowsPerMatch;
  const usesSortIndex = matching.sql === "" || rowsUntilPageIsFull < total;
  const perRow = perRowOf(conditions);
  const where = usesSortIndex ? allOf(search ? [search.scanned, ...perRow] : perRow, "+") : matching;
  const order = orderWith({ avoidsIndex: !usesSortIndex });
  // SQLite reads a page 25 % faster with a literal limit.
  const pageClause = { sql: `${order.sql} LIMIT ${Number(page.size)} OFFSET ?`, values: [...order.values, skipped] };
  const hasCalculatedOrder = sorts.some((sort) => typeof sort !== "string");
  if (!hasCalculatedOrder) return { records: read(context, kind, where, pageClause), total };
  // Calculated orders have no index, so all matches are sorted. To make this faster, complete rows are only read for the page.
  const pageRows = {
    sql: `WHERE _row IN (SELECT _row FROM ${name} ${where.sql} ${pageClause.sql})`,
    values: [...where.values, ...pageClause.values],
  };
  return { records: read(context, kind, pageRows, order), total };
}

const perRowOf = (conditions: Condition[]): Sql[] => conditions.map((condition) => condition.perRow ?? condition);

/** Returns any matches, up to the requested number. */
function readSample<D extends RecordDeclaration>(
  context: Context,
  kind: Kind<D>,
  { conditions = [], foundBy, sampleSize }: ListRequest,
  search: Search | undefined,
): ListResult<D> {
  // Frequent words are found faster by scanning, rare ones by the index.
  const isFrequent = search && count(context, search.total) > maxIndexedResults;
  const searched = isFrequent ? search.scanned : search?.indexed;
  const searchCondition = foundBy ?? searched ?? { sql: "true", values: [] };
  const rowFilter = allOf(perRowOf(conditions), "+");
  const where = {
    sql: `WHERE (${searchCondition.sql}) ${rowFilter.sql.replace("WHERE", "AND")}`,
    values: [...searchCondition.values, ...rowFilter.values],
  };
  const records = read(context, kind, where, { sql: `LIMIT ${Number(sampleSize)}`, values: [] });
  return { records, total: records.length };
}

/** Returns a query that counts all matches. */
export function totalOf({ record }: Kind, { search = "", searchIn, conditions = [] }: Partial<ListRequest>): Sql {
  const searchQuery = searchFor(record, search, searchIn);
  if (searchQuery && conditions.length === 0) return searchQuery.total;
  const { sql, values } = allOf(searchQuery ? [searchQuery.indexed, ...conditions] : conditions);
  return { sql: `SELECT count(*) AS total FROM ${tableOf(record).name} ${sql}`, values };
}

function findPosition<D extends RecordDeclaration>(
  context: Context,
  kind: Kind<D>,
  id: Id,
  { sql, values }: Sql,
  order: Sql,
): ListResult<D> {
  const found = context.store.first<{ position: number; total: number }>(
    `SELECT position, total FROM (SELECT id, row_number() OVER (${order.sql}) - 1 AS position, count(*) OVER () AS total FROM ${tableOf(kind.record).name} ${sql}) WHERE id = ?`,
    ...order.values,
    ...values,
    id,
  );
  return found ? { ...found, records: load(context, kind, [id]) } : { records: [], total: 0 };
}

/** Returns the result of a counting query. Cached, because most of the time for a plain list is spent on counting. */
const count = ({ store }: Context, { sql, values }: Sql) =>
  store.remember(JSON.stringify([sql, values]), () => store.first<{ total: number }>(sql, ...values)!.total);

function read<D extends RecordDeclaration>(context: Context, kind: Kind<D>, where: Sql, end: Sql): Stored<D>[] {
  const { name, toRecord } = tableOf(kind.record);
  const columns = columnsOf(kind, context);
  const values: Value[] = [...columns.values, ...where.values, ...end.values];
  return context.store.all<Row>(`SELECT ${columns.sql} FROM ${name} ${where.sql} ${end.sql}`, ...values).map(toRecord);
}

/** Returns the WHERE clause for all conditions. With the sign "+", SQLite uses no index for them. */
const allOf = (conditions: Sql[], sign: "" | "+" = ""): Sql => ({
  sql: conditions.length > 0 ? `WHERE ${conditions.map(({ sql }) => `${sign}(${sql})`).join(" AND ")}` : "",
  values: conditions.flatMap(({ values }) => values),
});
