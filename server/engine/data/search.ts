import type { RecordDeclaration } from "#common/record.ts";
import type { Database, Sql } from "./database.ts";
import { fold } from "./fold.ts";
import { keyOf, quoted, tableOf } from "./table.ts";

// An index of all parts of three signs in the folded texts finds words by any piece of them. Triggers keep it, so
// that it is right whoever writes.

/** A longer text was pasted by mistake; each word makes the condition longer. */
const mostWords = 20;

const indexOf = (record: RecordDeclaration) => quoted(`${record.kind}_search`);

export function prepareSearch(database: Database, record: RecordDeclaration): void {
  const { name, folded } = tableOf(record);
  if (folded.length === 0) return;
  const index = indexOf(record);
  const text = (row: string) => folded.map((member) => `coalesce(${row}${quoted(keyOf(member))}, '')`).join(" || char(10) || ");
  const triggers = {
    insert: `AFTER INSERT ON ${name} BEGIN INSERT INTO ${index} (rowid, text) VALUES (new._row, ${text("new.")}); END`,
    update: `AFTER UPDATE OF ${folded.map((member) => quoted(keyOf(member))).join(", ")} ON ${name} BEGIN UPDATE ${index} SET text = ${text("new.")} WHERE rowid = new._row; END`,
    delete: `AFTER DELETE ON ${name} BEGIN DELETE FROM ${index} WHERE rowid = old._row; END`,
  };
  const wanted = Object.entries(triggers).map(([event, rest]) => `CREATE TRIGGER ${quoted(`${record.kind}_${event}`)} ${rest}`);
  const present = database.all<{ sql: string }>("SELECT sql FROM sqlite_schema WHERE type = 'trigger' AND tbl_name = ?", record.kind);
  if (wanted.every((sql) => present.some((trigger) => trigger.sql === sql))) return;

  for (const event of Object.keys(triggers)) database.exec(`DROP TRIGGER IF EXISTS ${quoted(`${record.kind}_${event}`)}`);
  database.exec(`DROP TABLE IF EXISTS ${index}`);
  database.exec(`CREATE VIRTUAL TABLE ${index} USING fts5(text, content='', contentless_delete=1, tokenize='trigram case_sensitive 1')`);
  database.exec(`INSERT INTO ${index} (rowid, text) SELECT _row, ${text("")} FROM ${name}`);
  for (const sql of wanted) database.exec(sql);
}

/** Records that hold every word of a text somewhere in their folded members. */
export type Search = {
  /** By the index: best for rare words. */
  indexed: Sql;
  /** By reading each text: best when nearly every record fits and a page is soon full. */
  reading: Sql;
  /** Tells how many there are, as long as nothing else narrows them. */
  total: Sql;
};

export function searchFor(record: RecordDeclaration, text: string): Search | undefined {
  const { name, folded } = tableOf(record);
  const words = fold(text).split(/\s+/).filter(Boolean).slice(0, mostWords);
  if (words.length === 0 || folded.length === 0) return undefined;
  const reading = {
    sql: words.map(() => `(${folded.map((member) => `instr(${quoted(keyOf(member))}, ?)`).join(" OR ")})`).join(" AND "),
    values: words.flatMap((word) => folded.map(() => word)),
  };
  // The index knows no piece of fewer than three signs.
  const isIndexed = words.every((word) => [...word].length >= 3);
  const found = isIndexed
    ? { sql: `${indexOf(record)}(?)`, values: [words.map((word) => `"${word.replaceAll('"', '""')}"`).join(" AND ")] }
    : { sql: `${name} WHERE ${reading.sql}`, values: reading.values };
  return {
    indexed: { ...found, sql: `_row IN (SELECT ${isIndexed ? "rowid" : "_row"} FROM ${found.sql})` },
    reading,
    total: { ...found, sql: `SELECT count(*) AS total FROM ${found.sql}` },
  };
}
