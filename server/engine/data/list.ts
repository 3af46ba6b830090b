import type { Sql, Value } from "./database.ts";
import type { Kind } from "./kind.ts";
import { columnsOf } from "./reply.ts";
import type { Store } from "./store.ts";
import { fold } from "./fold.ts";
import { keyOf, quoted, tableOf, type Row } from "./table.ts";

export type ListRequest = {
  /** A member of the record; its place in the alphabet counts when it is a folded text. */
  orderBy: string;
  descending: boolean;
  conditions: Sql[];
  page?: { number: number; size: number } | undefined;
};

/** The records of one page, or all of them, and how many there are on all pages. */
export function list(store: Store, kind: Kind, request: ListRequest): { records: (Row & { id: string })[]; total: number } {
  const { name, folded, toRecord } = tableOf(kind.record);
  const where = request.conditions.length > 0 ? `WHERE ${request.conditions.map((condition) => `(${condition.sql})`).join(" AND ")}` : "";
  const values: Value[] = request.conditions.flatMap((condition) => condition.values);
  const column = quoted(folded.includes(request.orderBy) ? keyOf(request.orderBy) : request.orderBy);
  const direction = request.descending ? "DESC" : "ASC";
  const order = `ORDER BY ${column} ${direction} NULLS LAST, id ${direction}`;
  const select = `SELECT ${columnsOf(kind)} FROM ${name} ${where} ${order}`;
  if (!request.page) {
    const records = store.all<Row>(select, ...values).map(toRecord);
    return { records, total: records.length };
  }
  const { number, size } = request.page;
  return {
    records: store.all<Row>(`${select} LIMIT ? OFFSET ?`, ...values, size, (number - 1) * size).map(toRecord),
    total: store.total(`SELECT count(*) AS total FROM ${name} ${where}`, ...values),
  };
}

/** Records that hold every word of the text somewhere in their folded members. */
export function holding(kind: Kind, text: string): Sql[] {
  const { folded } = tableOf(kind.record);
  const words = fold(text).split(/\s+/).filter(Boolean);
  return words.map((word) => ({
    sql: folded.map((member) => `instr(${quoted(keyOf(member))}, ?)`).join(" OR "),
    values: folded.map(() => word),
  }));
}
