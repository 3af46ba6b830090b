import type { Call } from "./call.ts";
import type { Row } from "./data/table.ts";
import { forbidden, HttpError } from "./httpError.ts";
import { mapRows } from "./rows.ts";
import { isEmpty } from "./writableValues.ts";

/**
 * Properties by the names that forms use, if these differ: `{ tagIds: "tags" }`. Rows have their own aliases:
 * `{ children: { gender: "genderId" } }`.
 */
export type FieldAliases = { [sent: string]: string | FieldAliases };

/** Renames the properties of a body. A property with an alias is ignored if it is sent under its own name. */
export function toProperties(aliases: FieldAliases, body: Row): Row {
  const aliased = Object.values(aliases);
  const entries = Object.entries(body).flatMap(([sent, value]) => {
    const target = Object.hasOwn(aliases, sent) ? aliases[sent] : undefined;
    if (typeof target === "string") return [[target, value]];
    if (target) return [[sent, mapRows(value, (row) => toProperties(target, row))]];
    return aliased.includes(sent) ? [] : [[sent, value]];
  });
  return Object.fromEntries(entries);
}

/** Returns the form's name of a property. */
function aliasOf(aliases: FieldAliases, property: string, body: Row): string {
  const matches = Object.keys(aliases).filter((alias) => aliases[alias] === property);
  return matches.find((alias) => alias in body) ?? matches[0] ?? property;
}

/** Wraps a route whose bodies and errors use form names. */
export const withAliases =
  <Result>(aliases: FieldAliases = {}, handle: (call: Call) => Result) =>
  async (call: Call): Promise<Awaited<Result>> => {
    const body = toProperties(aliases, call.body);
    // Nothing is left of the body if all its properties were sent under names that forms must not use.
    if (isEmpty(body) && !isEmpty(call.body)) throw forbidden();
    try {
      return await handle({ ...call, body });
    } catch (error) {
      throw error instanceof HttpError ? error.withPropertyNames((property) => aliasOf(aliases, property, call.body)) : error;
    }
  };
