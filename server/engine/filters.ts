import type { RecordDeclaration } from "#common/record.ts";
import { startOf } from "./calendar.ts";
import type { Context } from "./context.ts";
import type { Sql } from "./data/database.ts";
import { fold } from "./data/fold.ts";
import { linksOf } from "./data/links.ts";
import { keyOf, quoted } from "./data/table.ts";

/** What narrows a list. It counts only for those who see the members that it tells of. */
export type Filter = {
  of: string[];
  /** Turns what stands in a query into a condition; what callers send goes into its values only. */
  where: (asked: string[], context: Context, record: RecordDeclaration) => Sql | undefined;
  /** What counts when the request does not name the filter. */
  usual?: string[];
};

const words = new Map([
  ["true", 1],
  ["false", 0],
]);

/** The member has one of the asked values. "all" asks for everything, and the word for nothing for records without a value. */
export const oneOf = (property: string, nothing = "null"): Filter => ({
  of: [property],
  where(asked) {
    if (asked.includes("all")) return undefined;
    const values = asked.filter((value) => value !== nothing).map((value) => words.get(value) ?? value);
    const sql = `${quoted(property)} IN (SELECT value FROM json_each(?))${values.length < asked.length ? ` OR ${quoted(property)} IS NULL` : ""}`;
    return { sql, values: [JSON.stringify(values)] };
  },
});

/** The text holds what was asked, whatever the case; for folded members. */
export const contains = (property: string): Filter => ({
  of: [property],
  where(asked) {
    const text = fold(asked.join(",").trim());
    return text ? { sql: `instr(${quoted(keyOf(property))}, ?)`, values: [text] } : undefined;
  },
});

/**
 * From the first asked value to the second, both included; "null" or none leaves a side open. Of moments whole days count, as
 * the company has them.
 */
export const between = (property: string): Filter => ({
  of: [property],
  where([first = "null", last = "null"], { store }, { fields }) {
    const field = fields[property];
    const isMoment = !field || field.type === "moment";
    const read = (value: string, later: number) => {
      if (value === "null") return undefined;
      if (isMoment) return startOf(store, value, later);
      return field.type === "number" ? Number(value) : value;
    };
    const [from, until] = [read(first, 0), read(last, 1)];
    const sides = [
      from !== undefined && { sql: `${quoted(property)} >= ?`, value: from },
      until !== undefined && { sql: `${quoted(property)} ${isMoment ? "<" : "<="} ?`, value: until },
    ].filter((side) => side !== false);
    return sides.length > 0 ? { sql: sides.map(({ sql }) => sql).join(" AND "), values: sides.map(({ value }) => value) } : undefined;
  },
});

/** The last value of a range, where a request names the ends apart; `between` takes the first one alone. */
export const until = (property: string): Filter => ({
  ...between(property),
  where: ([day = "null"], ...rest) => between(property).where(["null", day], ...rest),
});

/**
 * Days that come round every year, such as birthdays: from the first asked day to the second, whatever their years. A
 * range may go on over New Year.
 */
export const recurringIn = (property: string): Filter => ({
  of: [property],
  where([first = "", last = first]) {
    const yearly = `substr(${quoted(property)}, 6)`;
    const [from, until] = [first.slice(5), last.slice(5)];
    return { sql: `${yearly} >= ? ${from <= until ? "AND" : "OR"} ${yearly} <= ?`, values: [from, until] };
  },
});

/**
 * One of the asked records stands in a relation: "locations". With a point it goes on to what these hold or link to:
 * "locations.country", "publications.platform". The word for nothing asks for records that have none there.
 */
export const linkedTo = (path: string, nothing = "null"): Filter => {
  const [property = "", inner = "id"] = path.split(".");
  return {
    of: [path],
    where(asked, { store }, { kind, relations }) {
      const relation = relations[property]!;
      const other = store.kinds.get(relation.kind)!.record;
      const column = quoted(`${inner}Id` in other.fields ? `${inner}Id` : inner);
      const found = `FROM ${quoted(other.kind)} WHERE ${column} IN (SELECT value FROM json_each(?))`;
      let [some, all] = ["", ""];
      if (relation.type === "links") {
        const { table, from, to } = linksOf(kind, property, relation);
        all = `SELECT ${from} FROM ${table}`;
        some = `${all} WHERE ${to} IN (SELECT id ${found})`;
      } else {
        const by = quoted(relation.by);
        all = `SELECT ${by} FROM ${quoted(other.kind)} WHERE ${by} IS NOT NULL`;
        some = `SELECT ${by} ${found}`;
      }
      const id = `${quoted(kind)}.id`;
      const ids = asked.filter((value) => value !== nothing);
      return { sql: `${id} IN (${some})${ids.length < asked.length ? ` OR ${id} NOT IN (${all})` : ""}`, values: [JSON.stringify(ids)] };
    },
  };
};
