import { documentToText } from "#common/document/document.ts";
import { knowledgeContent } from "#common/records/knowledge.ts";
import type { Sql } from "../../engine/data/database.ts";
import { searchFor } from "../../engine/data/search.ts";

/** What an article is found by. */
export const searchTextOf = (name: string, text: string | null) => `${name}\n${documentToText(text)}`;

/** Each word stands in the name or in the text. */
export function inNameOrText(search: string): Sql[] {
  const found = searchFor(knowledgeContent, search)?.indexed;
  return found ? [{ ...found, sql: `contentId IN (SELECT id FROM knowledgeContent WHERE ${found.sql})` }] : [];
}
