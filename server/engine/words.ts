import type { Call } from "./call.ts";
import type { Row } from "./data/table.ts";
import { forbidden, HttpError } from "./refusal.ts";
import { eachRow } from "./rows.ts";
import { isEmpty } from "./wanted.ts";

/** What forms call members that the declaration calls otherwise: `{ tagIds: "tags" }`, and in rows `{ children: { gender: "genderId" } }`. */
export type FieldAliases = { [sent: string]: string | FieldAliases };

/** A member that has another word in forms is read under that word alone. */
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

/** The word under which a form has sent a member, or would have. */
function wordFor(words: FieldAliases, property: string, body: Row): string {
  const known = Object.keys(words).filter((word) => words[word] === property);
  return known.find((word) => word in body) ?? known[0] ?? property;
}

/** An answer to a form: it reads the body under the names of the declaration, and what it refuses goes back under the form's own. */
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
