import type { RecordDeclaration } from "#common/record.ts";
import type { Database, Sql } from "./database.ts";
import { fold } from "./fold.ts";
import { keyOf, quoted, tableOf } from "./table.ts";
import { syncTriggers } from "./triggers.ts";

// A trigram index of folded texts finds any substring. Triggers keep it up to date, regardless of
// who writes.

/** Maximum number of words. Longer texts are pasted by mistake, and each word makes the query slower. */
const mostWords = 20;

const indexOf = (record: RecordDeclaration) => quoted(`${record.kind}_search`);

export function prepareSearch(database: Database, record: RecordDeclaration): void {
  const { name, folded } = tableOf(record);
  if (folded.length === 0) return;
  const index = indexOf(record);
  const keys = folded.map((property) => quoted(keyOf(property)));
  const each = (row: string) => keys.map((key) => `${row}${key}`).join(", ");
  const isNew = syncTriggers(database, {
    [`${record.kind}_insert`]: `AFTER INSERT ON ${name} BEGIN INSERT INTO ${index} (rowid, ${each("")}) VALUES (new._row, ${each("new.")}); END`,
    [`${record.kind}_update`]: `AFTER UPDATE OF ${each("")} ON ${name} BEGIN UPDATE ${index} SET ${keys.map((key) => `${key} = new.${key}`).join(", ")} WHERE rowid = new._row; END`,
    [`${record.kind}_delete`]: `AFTER DELETE ON ${name} BEGIN DELETE FROM ${index} WHERE rowid = old._row; END`,
  });
  if (!isNew) return;
  database.exec(`DROP TABLE IF EXISTS ${index}`);
  database.exec(
    `CREATE VIRTUAL TABLE ${index} USING fts5(${each("")}, content='', contentless_delete=1, tokenize='trigram case_sensitive 1')`,
  );
  database.exec(`INSERT INTO ${index} (rowid, ${each("")}) SELECT _row, ${each("")} FROM ${name}`);
}

/** Invisible characters that are copied along with a name or an address. Those that join emojis and letters are kept. */
const unseen = /(?![\u200c\u200d])\p{Cf}/gu;

/** Selects records whose indexed properties contain every word of a text. */
export type Search = {
  /** Uses the index; fast for rare words. */
  indexed: Sql;
  /** Scans the texts; fast if most records match and a page fills quickly. */
  reading: Sql;
  /** Counts the matches, without further conditions. */
  total: Sql;
};

/** Returns the query for a search text. Defaults to all folded properties. */
export function searchFor(record: RecordDeclaration, text: string, properties?: string[]): Search | undefined {
  const { name, folded } = tableOf(record);
  // no text contains the character 0, which the index would take for the end
  const words = fold(text.replace(unseen, ""))
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, mostWords);
  if (words.length === 0 || folded.length === 0) return undefined;
  const searched = properties ? folded.filter((property) => properties.includes(property)) : folded;
  const keys = searched.map((property) => quoted(keyOf(property)));
  const holds = keys.map((key) => `instr(${key}, ?)`).join(" OR ") || "false";
  const read = (some: string[]): Sql => ({
    sql: some.map(() => `(${holds})`).join(" AND "),
    values: some.flatMap((word) => keys.map(() => word)),
  });
  const reading = read(words);
  // The trigram index requires at least three characters.
  const known = keys.length > 0 ? words.filter((word) => [...word].length >= 3) : [];
  const short = read(words.filter((word) => !known.includes(word)));
  const asked = known.map((word) => `"${word.replaceAll('"', '""')}"`).join(" AND ");
  const match = `${indexOf(record)}(?)`;
  const indexed = {
    sql: [known.length > 0 && `_row IN (SELECT rowid FROM ${match})`, short.sql].filter(Boolean).join(" AND "),
    values: [...(known.length > 0 ? [keys.length < folded.length ? `{${keys.join(" ")}} : (${asked})` : asked] : []), ...short.values],
  };
  const counted = short.sql ? `${name} WHERE ${indexed.sql}` : match;
  return { indexed, reading, total: { ...indexed, sql: `SELECT count(*) AS total FROM ${counted}` } };
}
