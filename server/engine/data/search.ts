import type { RecordDeclaration } from "#common/record.ts";
import type { Database, Sql } from "./database.ts";
import { fold } from "./fold.ts";
import { keyColumn, quoted, tableOf } from "./table.ts";
import { syncTriggers } from "./triggers.ts";

// A trigram index of folded texts finds any substring. Triggers keep it up to date, regardless of
// who writes.

/** Maximum number of words. Longer texts are pasted by mistake, and each word makes the query slower. */
const maxWords = 20;

const searchTable = (record: RecordDeclaration) => quoted(`${record.kind}_search`);

export function prepareSearch(database: Database, record: RecordDeclaration): void {
  const { name, folded } = tableOf(record);
  if (folded.length === 0) return;
  const index = searchTable(record);
  const keys = folded.map((property) => quoted(keyColumn(property)));
  const columnList = (row: string) => keys.map((key) => `${row}${key}`).join(", ");
  const isNew = syncTriggers(database, {
    [`${record.kind}_insert`]: `AFTER INSERT ON ${name} BEGIN INSERT INTO ${index} (rowid, ${columnList("")}) VALUES (new._row, ${columnList("new.")}); END`,
    [`${record.kind}_update`]: `AFTER UPDATE OF ${columnList("")} ON ${name} BEGIN UPDATE ${index} SET ${keys.map((key) => `${key} = new.${key}`).join(", ")} WHERE rowid = new._row; END`,
    [`${record.kind}_delete`]: `AFTER DELETE ON ${name} BEGIN DELETE FROM ${index} WHERE rowid = old._row; END`,
  });
  if (!isNew) return;
  database.exec(`DROP TABLE IF EXISTS ${index}`);
  database.exec(
    `CREATE VIRTUAL TABLE ${index} USING fts5(${columnList("")}, content='', contentless_delete=1, tokenize='trigram case_sensitive 1')`,
  );
  database.exec(`INSERT INTO ${index} (rowid, ${columnList("")}) SELECT _row, ${columnList("")} FROM ${name}`);
}

/** Empties the search index before all records are deleted, which is much faster than removing them one by one. */
export function emptySearch(database: Database, record: RecordDeclaration): void {
  const index = searchTable(record);
  if (tableOf(record).folded.length > 0) database.exec(`INSERT INTO ${index} (${index}) VALUES ('delete-all')`);
}

/** Invisible characters that are copied along with a name or an address. Those that join emojis and letters are kept. */
const invisible = /(?![\u200c\u200d])\p{Cf}/gu;

/** Selects records whose indexed properties contain every word of a text. */
export type Search = {
  /** Uses the index; fast for rare words. */
  indexed: Sql;
  /** Scans the texts; fast if most records match and a page fills quickly. */
  scanned: Sql;
  /** Counts the matches, without further conditions. */
  total: Sql;
};

/** Returns the query for a search text. Defaults to all folded properties. */
export function searchFor(record: RecordDeclaration, text: string, properties?: string[]): Search | undefined {
  const { name, folded } = tableOf(record);
  // The index would treat a null character as the end of the text.
  const words = fold(text.replace(invisible, ""))
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, maxWords);
  if (words.length === 0 || folded.length === 0) return undefined;
  const searched = properties ? folded.filter((property) => properties.includes(property)) : folded;
  const keys = searched.map((property) => quoted(keyColumn(property)));
  // Without any property to search, nothing matches.
  const containsWord = keys.map((key) => `instr(${key}, ?)`).join(" OR ") || "false";
  const scan = (someWords: string[]): Sql => ({
    sql: someWords.map(() => `(${containsWord})`).join(" AND "),
    values: someWords.flatMap((word) => keys.map(() => word)),
  });
  const scanned = scan(words);
  // The trigram index requires at least three characters.
  const longWords = keys.length > 0 ? words.filter((word) => [...word].length >= 3) : [];
  const shortWords = scan(words.filter((word) => !longWords.includes(word)));
  const match = `${searchTable(record)}(?)`;
  const phrases = longWords.map((word) => `"${word.replaceAll('"', '""')}"`).join(" AND ");
  // "{column} : (phrases)" restricts the search to some columns of the index.
  const query = keys.length < folded.length ? `{${keys.join(" ")}} : (${phrases})` : phrases;
  const indexed =
    longWords.length === 0
      ? shortWords
      : {
          sql: [`_row IN (SELECT rowid FROM ${match})`, shortWords.sql].filter(Boolean).join(" AND "),
          values: [query, ...shortWords.values],
        };
  const source = shortWords.sql ? `${name} WHERE ${indexed.sql}` : match;
  return { indexed, scanned, total: { ...indexed, sql: `SELECT count(*) AS total FROM ${source}` } };
}
