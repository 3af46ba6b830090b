import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Context } from "../context.ts";
import type { Sql, Value } from "./database.ts";
import type { Kind } from "./kind.ts";
import { columnsOf, load } from "./load.ts";
import { orderOf, type Sort } from "./order.ts";
import { searchFor } from "./search.ts";
import { tableOf, type Row, type Stored } from "./table.ts";

/** A condition may say the same of one record after the other: that is cheaper where a page is soon full. */
export type Condition = Sql & { each?: Sql };

export type ListRequest = {
  /** Words that the records hold. */
  search?: string | undefined;
  /** The members in which they are looked for, where not all count. */
  searchIn?: string[] | undefined;
  conditions?: Condition[];
  /** One or several, the later ones for records that are equal in the first; of folded texts the alphabet counts. */
  orderBy: Sort | Sort[];
  descending?: boolean;
  /** Without one all records come. */
  page?: { number: number; size: number } | undefined;
  /** Any so many that fit, at once: they are neither counted nor put in order. */
  few?: number | undefined;
  /** What these are looked up by, if not by words. */
  by?: Sql | undefined;
  /** Only this record, with its place among all that fit. */
  placeOf?: Id | undefined;
};

export type Listed<D = RecordDeclaration> = { records: Stored<D>[]; total: number; place?: number };

/** So many found records are looked up one by one. */
const most = 1000;

/** The records of one page and how many there are on all pages. Those without a value come last, equal ones by id. */
export function list<D extends RecordDeclaration>(context: Context, given: Kind<D>, request: ListRequest): Listed<D> {
  const kind = context.store.kinds.whole(given);
  const { name } = tableOf(kind.record);
  const { conditions = [], page, descending = false } = request;
  const sorts = [request.orderBy].flat();
  const search = searchFor(kind.record, request.search ?? "", request.searchIn);
  const found = allOf(search ? [search.indexed, ...conditions] : conditions);
  if (request.few) {
    // what most records hold is met at once by reading them, what few hold by the index
    const isCommon = search && count(context, search.total) > most;
    const by = request.by ?? (isCommon ? search.reading : search?.indexed) ?? { sql: "true", values: [] };
    const rest = allOf(
      conditions.map((condition) => condition.each ?? condition),
      "+",
    );
    const where = { sql: `WHERE (${by.sql}) ${rest.sql.replace("WHERE", "AND")}`, values: [...by.values, ...rest.values] };
    const records = read(context, kind, where, { sql: `LIMIT ${Number(request.few)}`, values: [] });
    return { records, total: records.length };
  }
  if (request.placeOf) return placed(context, kind, request.placeOf, found, orderOf(kind.record, sorts, descending, true, context));
  if (!page) {
    const records = read(context, kind, found, orderOf(kind.record, sorts, descending, search !== undefined, context));
    return { records, total: records.length };
  }

  const total = count(context, totalOf(kind, request));
  const skipped = (page.number - 1) * page.size;
  if (skipped >= total) return { records: [], total };
  // Walking along the sorted index meets a wanted record every (all / total) steps; going by the index of a condition
  // reads every found record once. The cheaper way is taken; the sign "+" keeps the database from the other one.
  const walks = found.sql === "" || total * total > (skipped + page.size) * count(context, totalOf(kind, {}));
  const one = conditions.map((condition) => condition.each ?? condition);
  const where = walks ? allOf(search ? [search.reading, ...one] : one, "+") : found;
  const order = orderOf(kind.record, sorts, descending, !walks, context);
  // The database reads a page a quarter faster when it knows the size beforehand.
  const part = { sql: `${order.sql} LIMIT ${Number(page.size)} OFFSET ?`, values: [...order.values, skipped] };
  if (sorts.every((sort) => typeof sort === "string")) return { records: read(context, kind, where, part), total };
  // Where no index helps, all are put in order by little more than what is sorted, and only one page is read whole.
  const inPage = { sql: `WHERE _row IN (SELECT _row FROM ${name} ${where.sql} ${part.sql})`, values: [...where.values, ...part.values] };
  return { records: read(context, kind, inPage, order), total };
}

/** Counts all records that fit. */
export function totalOf({ record }: Kind, { search = "", searchIn, conditions = [] }: Partial<ListRequest>): Sql {
  const words = searchFor(record, search, searchIn);
  if (words && conditions.length === 0) return words.total;
  const { sql, values } = allOf(words ? [words.indexed, ...conditions] : conditions);
  return { sql: `SELECT count(*) AS total FROM ${tableOf(record).name} ${sql}`, values };
}

function placed<D extends RecordDeclaration>(context: Context, kind: Kind<D>, id: Id, { sql, values }: Sql, order: Sql): Listed<D> {
  const found = context.store.first<{ place: number; total: number }>(
    `SELECT place, total FROM (SELECT id, row_number() OVER (${order.sql}) - 1 AS place, count(*) OVER () AS total FROM ${tableOf(kind.record).name} ${sql}) WHERE id = ?`,
    ...order.values,
    ...values,
    id,
  );
  return found ? { ...found, records: load(context, kind, [id]) } : { records: [], total: 0 };
}

/** Counting is most of a plain list's cost. */
const count = ({ store }: Context, { sql, values }: Sql) =>
  store.remember(JSON.stringify([sql, values]), () => store.first<{ total: number }>(sql, ...values)!.total);

function read<D extends RecordDeclaration>(context: Context, kind: Kind<D>, where: Sql, rest: Sql): Stored<D>[] {
  const { name, toRecord } = tableOf(kind.record);
  const columns = columnsOf(kind, context);
  const values: Value[] = [...columns.values, ...where.values, ...rest.values];
  return context.store.all<Row>(`SELECT ${columns.sql} FROM ${name} ${where.sql} ${rest.sql}`, ...values).map(toRecord);
}

const allOf = (conditions: Sql[], sign = ""): Sql => ({
  sql: conditions.length > 0 ? `WHERE ${conditions.map(({ sql }) => `${sign}(${sql})`).join(" AND ")}` : "",
  values: conditions.flatMap(({ values }) => values),
});
