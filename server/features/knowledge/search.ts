import { knowledgeArticle, knowledgeContent } from "#common/records/knowledge.ts";
import type { Sql } from "../../engine/data/database.ts";
import { searchFor } from "../../engine/data/search.ts";

/** Each word stands in the name or in the text. */
export const inNameOrText = (search: string): Sql[] =>
  search
    .split(/\s+/)
    .filter(Boolean)
    .slice(0, 20)
    .flatMap((word) => {
      const [name, text] = [searchFor(knowledgeArticle, word)?.indexed, searchFor(knowledgeContent, word)?.indexed];
      if (!name || !text) return [];
      const sql = `${name.sql} OR contentId IN (SELECT id FROM knowledgeContent WHERE ${text.sql})`;
      return [{ sql, values: [...name.values, ...text.values] }];
    });
