import type { Field, RecordDeclaration } from "#common/record.ts";
import type { Database } from "./database.ts";
import { foldVersion } from "./fold.ts";
import { prepareSearch } from "./search.ts";
import { keyOf, quoted, sortKey, tableOf } from "./table.ts";
import { linkTable } from "./unlink.ts";

/** Brings the tables up to the declarations: what is missing is added, what is no longer declared stays untouched. */
export function prepareTables(database: Database, records: RecordDeclaration[]): void {
  database.transaction(() => {
    const stale = database.first<{ user_version: number }>("PRAGMA user_version")!.user_version !== foldVersion;
    for (const record of records) {
      const added = prepareTable(database, record);
      const unfolded = tableOf(record).folded.filter((member) => stale || added.has(keyOf(member)));
      if (unfolded.length > 0) writeKeys(database, record, unfolded);
      prepareSearch(database, record);
    }
    database.exec(`PRAGMA user_version = ${foldVersion}`);
  });
}

function prepareTable(database: Database, record: RecordDeclaration): Set<string> {
  const { name, folded } = tableOf(record);
  database.exec(`CREATE TABLE IF NOT EXISTS ${name} (_row INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, createdAt TEXT NOT NULL, updatedAt TEXT NOT NULL)`);
  const present = new Set(database.all<{ name: string }>(`SELECT name FROM pragma_table_info(?)`, record.kind).map((column) => column.name));
  const wanted = [
    ...Object.entries(record.fields).map(([member, field]) => [member, columnType(field)] as const),
    ...folded.map((member) => [keyOf(member), "TEXT"] as const),
  ];
  const added = wanted.filter(([column]) => !present.has(column));
  for (const [column, type] of added) database.exec(`ALTER TABLE ${name} ADD COLUMN ${quoted(column)} ${type}`);

  for (const [member, field] of Object.entries(record.fields)) if (field.type === "link") addIndex(database, record, [quoted(member)]);
  for (const relation of Object.values(record.relations)) if (relation.type === "links") prepareLinks(database, record.kind, relation.kind);
  return new Set(added.map(([column]) => column));
}

function prepareLinks(database: Database, kind: string, other: string): void {
  const table = linkTable(kind, other);
  const [one, two] = [kind, other].map(quoted);
  database.exec(`CREATE TABLE IF NOT EXISTS ${quoted(table)} (_row INTEGER PRIMARY KEY, ${one} TEXT NOT NULL, ${two} TEXT NOT NULL, UNIQUE (${one}, ${two}))`);
  database.exec(`CREATE INDEX IF NOT EXISTS ${quoted(`${table}.${other}`)} ON ${quoted(table)} (${two})`);
}

export function addIndex(database: Database, record: RecordDeclaration, columns: string[]): void {
  const name = quoted([record.kind, ...columns].join(".").replaceAll('"', ""));
  database.exec(`CREATE INDEX IF NOT EXISTS ${name} ON ${quoted(record.kind)} (${columns.join(", ")})`);
}

/** Records that were there before a field was declared hold its default. */
function columnType(field: Field): string {
  const type = field.type === "number" ? "REAL" : field.type === "flag" ? "INTEGER" : "TEXT";
  const value = field.default ?? (field.type === "flag" ? false : undefined);
  if (value === undefined) return type;
  const stored = typeof value === "boolean" ? Number(value) : field.type === "json" ? JSON.stringify(value) : value;
  return `${type} DEFAULT ${typeof stored === "number" ? stored : `'${String(stored).replaceAll("'", "''")}'`}`;
}

function writeKeys(database: Database, record: RecordDeclaration, members: string[]): void {
  const { name } = tableOf(record);
  const set = members.map((member) => `${quoted(keyOf(member))} = ?`).join(", ");
  for (const row of database.all<Record<string, unknown>>(`SELECT _row, ${members.map(quoted).join(", ")} FROM ${name}`))
    database.run(`UPDATE ${name} SET ${set} WHERE _row = ?`, ...members.map((member) => sortKey(row[member])), row._row as number);
}
