import { anniversaryIn } from "#common/birthDays.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { startOfDay } from "./calendar.ts";
import type { Context } from "./context.ts";
import type { Sql } from "./data/database.ts";
import { fold } from "./data/fold.ts";
import { linksOf } from "./data/links.ts";
import { keyColumn, quoted } from "./data/table.ts";

/** Filter of a list. Ignored for users who cannot see its properties. */
export type Filter = {
  /** Properties that the filter reveals. */
  of: string[];
  /** Returns the condition for the requested values. They must be bound in `values`, never inserted into `sql`. */
  where: (requested: string[], context: Context, record: RecordDeclaration) => Sql | undefined;
  /** Default values. */
  defaultValues?: string[];
  /** Order of the filtered list, by its name in requests, if the request has none. The highest value comes first. */
  orderBy?: string;
};

const sqlBooleans = new Map([
  ["true", 1],
  ["false", 0],
]);

/** Matches any of the values. "all" matches everything, and `emptyValue` records without a value. */
export const oneOf = (property: string, emptyValue = "null"): Filter => ({
  of: [property],
  where(requested) {
    if (requested.includes("all")) return undefined;
    const values = requested.filter((value) => value !== emptyValue).map((value) => sqlBooleans.get(value) ?? value);
    const orEmpty = requested.includes(emptyValue) ? ` OR ${quoted(property)} IS NULL` : "";
    return { sql: `${quoted(property)} IN (SELECT value FROM json_each(?))${orEmpty}`, values: [JSON.stringify(values)] };
  },
});

/** Case-insensitive substring search in a folded property. */
export const contains = (property: string): Filter => ({
  of: [property],
  where(requested) {
    // The request was read as a list, which splits a text at its commas.
    const text = fold(requested.join(",").trim());
    return text ? { sql: `instr(${quoted(keyColumn(property))}, ?)`, values: [text] } : undefined;
  },
});

/** Matches a range, inclusive; "null" or a missing value leaves it open. For timestamps, complete days in the company's time zone count. */
export const between = (property: string): Filter => ({
  of: [property],
  where([first = "null", last = "null"], { store }, { fields }) {
    const field = fields[property];
    // "createdAt" and "updatedAt" are timestamps without a declared field.
    const isMoment = !field || field.type === "moment";
    const read = (value: string, daysLater: number) => {
      if (value === "null") return undefined;
      if (isMoment) return startOfDay(store, value, daysLater);
      return field.type === "number" ? Number(value) : value;
    };
    // Timestamps have to be before the start of the next day.
    const [lower, upper] = [read(first, 0), read(last, 1)];
    const bounds = [
      lower !== undefined && { sql: `${quoted(property)} >= ?`, value: lower },
      upper !== undefined && { sql: `${quoted(property)} ${isMoment ? "<" : "<="} ?`, value: upper },
    ].filter((bound) => bound !== false);
    return bounds.length > 0 ? { sql: bounds.map(({ sql }) => sql).join(" AND "), values: bounds.map(({ value }) => value) } : undefined;
  },
});

/** Upper limit of a range, for requests with separate parameters; `between` accepts the lower one alone. */
export const until = (property: string): Filter => ({
  ...between(property),
  where: ([day = "null"], ...rest) => between(property).where(["null", day], ...rest),
});

/** Matches recurring days such as birthdays, ignoring the year. */
export const recurringIn = (property: string): Filter => ({
  of: [property],
  where([first = "", last = first]) {
    const monthAndDay = `substr(${quoted(property)}, 6)`;
    // Includes February 29 on the last day of February, because it is celebrated then in years without that day.
    const isEndOfFebruary = /^\d{4}-02-28$/.test(last) && anniversaryIn(Number(last.slice(0, 4)), "2000-02-29") === last;
    const [from, to] = [first.slice(5), isEndOfFebruary ? "02-29" : last.slice(5)];
    const spansNewYear = from > to;
    return { sql: `${monthAndDay} >= ? ${spansNewYear ? "OR" : "AND"} ${monthAndDay} <= ?`, values: [from, to] };
  },
});

/**
 * Matches records related to any of the ids: "locations". Paths follow further relations: "locations.country", "publications.platform".
 * `emptyValue` matches records without any.
 */
export const linkedTo = (path: string, emptyValue = "null"): Filter => {
  const [property = "", linkedProperty = "id"] = path.split(".");
  return {
    of: [path],
    where(requested, { store }, { kind, relations }) {
      const relation = relations[property]!;
      const other = store.kinds.get(relation.kind)!.record;
      const column = quoted(`${linkedProperty}Id` in other.fields ? `${linkedProperty}Id` : linkedProperty);
      const matchingRows = `FROM ${quoted(other.kind)} WHERE ${column} IN (SELECT value FROM json_each(?))`;
      let [matchingIds, relatedIds] = ["", ""];
      if (relation.type === "links") {
        const { table, from, to } = linksOf(kind, property, relation);
        relatedIds = `SELECT ${from} FROM ${table}`;
        matchingIds = `${relatedIds} WHERE ${to} IN (SELECT id ${matchingRows})`;
      } else {
        const by = quoted(relation.by);
        relatedIds = `SELECT ${by} FROM ${quoted(other.kind)} WHERE ${by} IS NOT NULL`;
        matchingIds = `SELECT ${by} ${matchingRows}`;
      }
      const id = `${quoted(kind)}.id`;
      const ids = requested.filter((value) => value !== emptyValue);
      const orEmpty = requested.includes(emptyValue) ? ` OR ${id} NOT IN (${relatedIds})` : "";
      return { sql: `${id} IN (${matchingIds})${orEmpty}`, values: [JSON.stringify(ids)] };
    },
  };
};
