import type { RecordDeclaration } from "#common/record.ts";
import { dayOf } from "../calendar.ts";
import type { Context } from "../context.ts";
import type { Sql } from "./database.ts";
import { quoted, sortColumn } from "./table.ts";

/**
 * A member, or one of a linked record: "department.name". With "-" before it, it goes the other way round. What no
 * member holds is worked out for each record; `of` names the member that it tells of.
 */
export type Sort = string | { of: string; value: (context: Context) => Sql };

/** By a day that comes round every year, such as a birthday: the next one first, from today on, which is the company's day. */
export const nextFirst = (of: string, today = ({ store, now }: Context) => dayOf(store, now)): Sort => ({
  of,
  value: (context) => {
    const yearly = `substr(${quoted(of)}, 6)`;
    return { sql: `(${yearly} < ?) || ${yearly}`, values: [today(context).slice(5)] };
  },
});

/** The member that a sort tells of. */
export const propertyOf = (sort: Sort): string => (typeof sort === "string" ? sort.replace(/^-/, "") : sort.of);

/** The column of a sort by a stored member, and whether it goes the other way round. */
export function columnOf(record: RecordDeclaration, sort: string): { column: string; isReversed: boolean } {
  const property = propertyOf(sort);
  return { column: property.includes(".") ? quoted(property) : sortColumn(record, property), isReversed: property !== sort };
}

/** The columns of an index along which a list so sorted is read. */
export const indexColumns = (record: RecordDeclaration, sorts: Sort[]): string[] =>
  [...sorts, "id"].map((sort) => {
    const { column, isReversed } = columnOf(record, typeof sort === "string" ? sort : sort.of);
    return isReversed ? `${column} DESC` : column;
  });

/** Records without a value come last, equal ones by id. The sign "+" keeps the database from walking along an index. */
export function orderOf(record: RecordDeclaration, sorts: Sort[], descends: boolean, byHand: boolean, context: Context): Sql {
  const values: Sql["values"] = [];
  const terms = [...sorts, "id"].map((sort, place) => {
    if (typeof sort !== "string") {
      const value = sort.value(context);
      values.push(...value.values);
      return `(${value.sql}) ${descends ? "DESC" : "ASC"} NULLS LAST`;
    }
    const { column, isReversed } = columnOf(record, sort);
    const field = record.fields[propertyOf(sort)];
    const canBeEmpty = place === 0 && (sort.includes(".") || (field !== undefined && !field.required));
    return `${byHand && place === 0 ? "+" : ""}${column} ${descends === isReversed ? "ASC" : "DESC"}${canBeEmpty ? " NULLS LAST" : ""}`;
  });
  return { sql: `ORDER BY ${terms.join(", ")}`, values };
}
