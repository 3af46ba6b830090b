import type { Field, RecordDeclaration } from "#common/record.ts";
import type { Database } from "./database.ts";
import { foldVersion } from "./fold.ts";
import type { Kinds } from "./kind.ts";
import { prepareSearch } from "./search.ts";
import { keyOf, quoted, sortColumn, sortKey, tableOf } from "./table.ts";
import { linkTable } from "./unlink.ts";

/** Brings the tables up to the declarations: what is missing is added, what is no longer declared stays untouched. */
export function prepareTables(database: Database, kinds: Kinds): void {
  database.transaction(() => {
    const isOutdated = database.first<{ user_version: number }>("PRAGMA user_version")!.user_version !== foldVersion;
    for (const { record, indexes = [] } of kinds.values()) {
      const added = addColumns(database, record);
      const unfolded = tableOf(record).folded.filter((member) => isOutdated || added.has(keyOf(member)));
      if (unfolded.length > 0) writeKeys(database, record, unfolded);
      prepareSearch(database, record);
      const links = Object.keys(record.fields).filter((member) => record.fields[member]!.type === "link");
      for (const members of [...links.map((member) => [member]), ...indexes]) addIndex(database, record, members);
      for (const relation of Object.values(record.relations)) if (relation.type === "links") addLinks(database, record.kind, relation.kind);
    }
    database.exec(`PRAGMA user_version = ${foldVersion}`);
  });
}

/** Tells which columns are new. Records that were there before hold their defaults. */
function addColumns(database: Database, record: RecordDeclaration): Set<string> {
  const { name, defaults, toColumns } = tableOf(record);
  database.exec(
    `CREATE TABLE IF NOT EXISTS ${name} (_row INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, createdAt TEXT NOT NULL, updatedAt TEXT NOT NULL)`,
  );
  const present = new Set(
    database.all<{ name: string }>("SELECT name FROM pragma_table_info(?)", record.kind).map((column) => column.name),
  );
  const added = Object.entries(toColumns(defaults)).filter(([column]) => !present.has(column));
  for (const [column, value] of added) {
    database.exec(`ALTER TABLE ${name} ADD COLUMN ${quoted(column)} ${columnTypes[record.fields[column]?.type ?? "text"] ?? "TEXT"}`);
    if (value !== null) database.run(`UPDATE ${name} SET ${quoted(column)} = ?`, value);
  }
  return new Set(added.map(([column]) => column));
}

const columnTypes: Partial<Record<Field["type"], string>> = { number: "REAL", flag: "INTEGER" };

function addIndex(database: Database, record: RecordDeclaration, members: string[]): void {
  const columns = members.map((member) => sortColumn(record, member));
  const name = quoted([record.kind, ...columns].join(".").replaceAll('"', ""));
  database.exec(`CREATE INDEX IF NOT EXISTS ${name} ON ${quoted(record.kind)} (${columns.join(", ")})`);
}

function addLinks(database: Database, kind: string, other: string): void {
  const table = linkTable(kind, other);
  const [one, two] = [kind, other].map(quoted);
  database.exec(
    `CREATE TABLE IF NOT EXISTS ${quoted(table)} (_row INTEGER PRIMARY KEY, ${one} TEXT NOT NULL, ${two} TEXT NOT NULL, UNIQUE (${one}, ${two}))`,
  );
  database.exec(`CREATE INDEX IF NOT EXISTS ${quoted(`${table}.${other}`)} ON ${quoted(table)} (${two})`);
}

function writeKeys(database: Database, record: RecordDeclaration, members: string[]): void {
  const { name } = tableOf(record);
  const set = members.map((member) => `${quoted(keyOf(member))} = ?`).join(", ");
  for (const row of database.all<Record<string, unknown>>(`SELECT _row, ${members.map(quoted).join(", ")} FROM ${name}`))
    database.run(`UPDATE ${name} SET ${set} WHERE _row = ?`, ...members.map((member) => sortKey(row[member])), row._row as number);
}
