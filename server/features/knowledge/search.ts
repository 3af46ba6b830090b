import { documentToText } from "#common/document/document.ts";
import { knowledgeContent } from "#common/records/knowledge.ts";
import type { Sql } from "../../engine/data/database.ts";
import { searchFor } from "../../engine/data/search.ts";

/** Returns the searchable text of an article. */
export const searchTextOf = (name: string, text: string | null) => `${name}\n${documentToText(text)}`;

/** Returns the condition that name and text together contain every word of the search; none for an empty search. */
export function inNameOrText(search: string): Sql[] {
  const found = searchFor(knowledgeContent, search)?.indexed;
  return found ? [{ ...found, sql: `contentId IN (SELECT id FROM knowledgeContent WHERE ${found.sql})` }] : [];
}
