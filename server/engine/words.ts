import type { Call } from "./call.ts";
import type { Row } from "./data/table.ts";
import { forbidden, HttpError } from "./refusal.ts";
import { eachRow } from "./rows.ts";
import { isEmpty } from "./wanted.ts";

/**
 * Form names of properties that the declaration names differently: `{ tagIds: "tags" }`, and for rows `{ children: { gender: "genderId" }
 * }`.
 */
export type FieldAliases = { [sent: string]: string | FieldAliases };

/** Renames the properties of a body. Aliased ones are only read under their alias. */
export function toProperties(words: FieldAliases, body: Row): Row {
  const renamed = Object.values(words);
  const entries = Object.entries(body).flatMap(([sent, value]) => {
    const to = Object.hasOwn(words, sent) ? words[sent] : undefined;
    if (typeof to === "string") return [[to, value]];
    if (to) return [[sent, eachRow(value, (row) => toProperties(to, row))]];
    return renamed.includes(sent) ? [] : [[sent, value]];
  });
  return Object.fromEntries(entries);
}

/** Returns the form's name of a property. */
function wordFor(words: FieldAliases, property: string, body: Row): string {
  const known = Object.keys(words).filter((word) => words[word] === property);
  return known.find((word) => word in body) ?? known[0] ?? property;
}

/** Wraps a route whose bodies and errors use form names. */
export const withAliases =
  <Answer>(words: FieldAliases = {}, answer: (call: Call) => Answer) =>
  async (call: Call): Promise<Awaited<Answer>> => {
    const body = toProperties(words, call.body);
    if (isEmpty(body) && !isEmpty(call.body)) throw forbidden();
    try {
      return await answer({ ...call, body });
    } catch (error) {
      throw error instanceof HttpError ? error.renamed((property) => wordFor(words, property, call.body)) : error;
    }
  };
