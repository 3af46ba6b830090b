import { nextAnniversary } from "#common/birthDays.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { dayOf } from "../calendar.ts";
import type { Context } from "../context.ts";
import type { Sql } from "./database.ts";
import { quoted, sortColumn } from "./table.ts";

/**
 * Property, or one of a linked record: "department.name". Prefix with "-" for descending order. Calculated orders contain an expression;
 * `of` is the property that they reveal.
 */
export type Sort = string | { of: string; value: (context: Context) => Sql };

/** Sorts recurring days such as birthdays by their next date, starting today in the company's time zone. */
export const byNextDate = (of: string, today = ({ store, now }: Context) => dayOf(store, now)): Sort => ({
  of,
  value: (context) => {
    const from = today(context);
    const leapDay = nextAnniversary("2000-02-29", from).slice(5);
    const monthAndDay = `replace(substr(${quoted(of)}, 6), '02-29', ?)`;
    // Starts with 0 for days from today on, and with 1 for those that follow next year.
    return { sql: `(${monthAndDay} < ?) || ${monthAndDay}`, values: [leapDay, from.slice(5), leapDay] };
  },
});

/** Returns the property that a sort order reveals. */
export const sortProperty = (sort: Sort): string => (typeof sort === "string" ? sort.replace(/^-/, "") : sort.of);

/** Returns the column of a sort order, and whether "-" reverses its direction. @internal */
export function columnOf(record: RecordDeclaration, sort: string): { column: string; isReversed: boolean } {
  const property = sortProperty(sort);
  return { column: property.includes(".") ? quoted(property) : sortColumn(record, property), isReversed: property !== sort };
}

/** Returns the columns of an index for a sort order. */
export const indexColumns = (record: RecordDeclaration, sorts: Sort[]): string[] =>
  [...sorts, "id"].map((sort) => {
    const { column, isReversed } = columnOf(record, typeof sort === "string" ? sort : sort.of);
    return isReversed ? `${column} DESC` : column;
  });

type Order = {
  sorts: Sort[];
  descending: boolean;
  /** Prevents SQLite from using an index for the order. */
  avoidsIndex: boolean;
};

/** Returns the ORDER BY clause. Records without a value for the first sort order come last, equal ones are sorted by id. */
export function orderOf(context: Context, record: RecordDeclaration, { sorts, descending, avoidsIndex }: Order): Sql {
  const values: Sql["values"] = [];
  const terms = [...sorts, "id"].map((sort, index) => {
    if (typeof sort !== "string") {
      const value = sort.value(context);
      values.push(...value.values);
      return `(${value.sql}) ${descending ? "DESC" : "ASC"} NULLS LAST`;
    }
    const { column, isReversed } = columnOf(record, sort);
    const field = record.fields[sortProperty(sort)];
    const isDescending = descending !== isReversed;
    const direction = isDescending ? "DESC" : "ASC";
    if (index > 0) return `${column} ${direction}`;
    const canBeEmpty = sort.includes(".") || (field !== undefined && !field.required);
    return `${avoidsIndex ? "+" : ""}${column} ${direction}${canBeEmpty ? " NULLS LAST" : ""}`;
  });
  return { sql: `ORDER BY ${terms.join(", ")}`, values };
}
