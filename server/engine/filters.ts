import type { Sql } from "./data/database.ts";
import { fold } from "./data/fold.ts";
import { keyOf, quoted } from "./data/table.ts";
import type { Person } from "./person.ts";

/** Turns what stands in a query into a condition; what callers send goes into its values only. */
export type Filter = (asked: string[], person: Person) => Sql | undefined;

const words = new Map([
  ["true", 1],
  ["false", 0],
]);

/** The member has one of the asked values; the word "null" asks for records without one. */
export const oneOf =
  (member: string): Filter =>
  (asked) => {
    const values = asked.filter((value) => value !== "null").map((value) => words.get(value) ?? value);
    const sql = `${quoted(member)} IN (SELECT value FROM json_each(?))${values.length < asked.length ? ` OR ${quoted(member)} IS NULL` : ""}`;
    return { sql, values: [JSON.stringify(values)] };
  };

/** The text holds what was asked, whatever the case; for folded members. */
export const contains =
  (member: string): Filter =>
  (asked) => ({ sql: `instr(${quoted(keyOf(member))}, ?)`, values: [fold(asked.join(","))] });
