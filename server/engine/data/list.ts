import type { Sql, Value } from "./database.ts";
import type { Kind } from "./kind.ts";
import { columnsOf } from "./load.ts";
import { searchFor } from "./search.ts";
import type { Store } from "./store.ts";
import { sortColumn, tableOf, type Row } from "./table.ts";

export type ListRequest = {
  /** Words that the records hold. */
  search?: string | undefined;
  conditions?: Sql[];
  /** A member of the record, or several, the later ones for records that are equal in the first; of folded texts the alphabet counts. */
  orderBy: string | string[];
  descending?: boolean;
  /** Without one all records come. */
  page?: { number: number; size: number } | undefined;
};

export type Listed = { records: (Row & { id: string })[]; total: number };

/** The records of one page and how many there are on all pages. Those without a value come last, equal ones by id. */
export function list(store: Store, kind: Kind, request: ListRequest): Listed {
  const { name } = tableOf(kind.record);
  const { conditions = [], page } = request;
  const search = searchFor(kind.record, request.search ?? "");
  const found = allOf(search ? [search.indexed, ...conditions] : conditions);
  if (!page) {
    const records = read(store, kind, found, orderOf(kind, request, search !== undefined));
    return { records, total: records.length };
  }

  const counting =
    search && conditions.length === 0 ? search.total : { sql: `SELECT count(*) AS total FROM ${name} ${found.sql}`, values: found.values };
  const total = count(store, counting);
  const skipped = (page.number - 1) * page.size;
  if (skipped >= total) return { records: [], total };
  // Walking along the sorted index meets a wanted record every (all / total) steps; going by the search index reads
  // every found record once. The cheaper way is taken.
  const walks =
    !search || total * total > (skipped + page.size) * count(store, { sql: `SELECT count(*) AS total FROM ${name}`, values: [] });
  const where = search && walks ? allOf([search.reading, ...conditions]) : found;
  // The database reads a page a quarter faster when it knows the size beforehand.
  return { records: read(store, kind, where, `${orderOf(kind, request, !walks)} LIMIT ${Number(page.size)} OFFSET ?`, skipped), total };
}

/** Counting is most of a plain list's cost. */
const count = (store: Store, { sql, values }: Sql) =>
  store.remember(JSON.stringify([sql, values]), () => store.first<{ total: number }>(sql, ...values)!.total);

function read(store: Store, kind: Kind, where: Sql, rest: string, ...values: Value[]): Listed["records"] {
  const { name, toRecord } = tableOf(kind.record);
  return store.all<Row>(`SELECT ${columnsOf(kind)} FROM ${name} ${where.sql} ${rest}`, ...where.values, ...values).map(toRecord);
}

/** The sign "+" keeps the database from walking along the sorted index. */
function orderOf({ record }: Kind, { orderBy, descending }: ListRequest, byHand: boolean): string {
  const direction = descending ? "DESC" : "ASC";
  const [first = "", ...others] = [orderBy].flat();
  const field = record.fields[first];
  const mayBeEmpty = field !== undefined && !field.required;
  const terms = [
    `${byHand ? "+" : ""}${sortColumn(record, first)} ${direction}${mayBeEmpty ? " NULLS LAST" : ""}`,
    ...[...others.map((member) => sortColumn(record, member)), "id"].map((column) => `${column} ${direction}`),
  ];
  return `ORDER BY ${terms.join(", ")}`;
}

const allOf = (conditions: Sql[]): Sql => ({
  sql: conditions.length > 0 ? `WHERE ${conditions.map(({ sql }) => `(${sql})`).join(" AND ")}` : "",
  values: conditions.flatMap(({ values }) => values),
});
