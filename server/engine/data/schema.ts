import type { Field, LinksRelation, RecordDeclaration } from "#common/record.ts";
import type { Database } from "./database.ts";
import { foldVersion } from "./fold.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { indexColumns, sortProperty } from "./order.ts";
import { prepareSearch } from "./search.ts";
import { trackFormerRestrictions } from "./formerRestrictions.ts";
import { trackLinkedKeys } from "./linkedKeys.ts";
import { keyColumn, quoted, sortColumn, sortKey, tableOf } from "./table.ts";

/** Creates missing tables, columns and indexes. Undeclared ones are kept. */
export function prepareTables(database: Database, kinds: Kinds): void {
  database.transaction(() => {
    const hasOutdatedKeys = database.first<{ user_version: number }>("PRAGMA user_version")!.user_version !== foldVersion;
    for (const { record } of kinds.values()) {
      const added = addColumns(database, record);
      const missingKeys = tableOf(record).folded.filter((property) => hasOutdatedKeys || added.has(keyColumn(property)));
      if (missingKeys.length > 0) writeKeys(database, record, missingKeys);
      prepareSearch(database, record);
    }
    for (const { record, indexes = [], sorts = {} } of kinds.values()) {
      for (const [property, relation] of Object.entries(record.relations))
        // The other side of a relation (`as`) uses the same table.
        if (relation.type === "links" && relation.as === undefined) addLinks(database, record.kind, property, relation);
      // Links need an index of their own, unless another one starts with them.
      const unindexedLinks = Object.keys(record.fields).filter(
        (property) => record.fields[property]!.type === "link" && !indexes.some(([first]) => first === property),
      );
      for (const property of unindexedLinks) addIndex(database, record, [quoted(property)]);
      const orders = Object.values(sorts);
      for (const property of new Set(orders.flat().filter((sort) => typeof sort === "string")))
        if (property.includes(".")) trackLinkedKeys(database, kinds, record, sortProperty(property));
      // A calculated order is indexed by the property on which it is based (`of`), if that property has a column.
      const indexable = orders.filter((order) => order.every((sort) => typeof sort === "string" || sort.of in record.fields));
      for (const order of [["updatedAt"], ...indexable]) addIndex(database, record, indexColumns(record, order));
      for (const properties of indexes)
        addIndex(
          database,
          record,
          properties.map((property) => sortColumn(record, property)),
        );
    }
    trackFormerRestrictions(database, kinds);
    database.exec(`PRAGMA user_version = ${foldVersion}`);
  });
}

/** Adds missing columns with their defaults, and returns them. */
function addColumns(database: Database, record: RecordDeclaration): Set<string> {
  const { name, defaults, toColumns } = tableOf(record);
  const columns = Object.entries(toColumns(defaults));
  const declared = (column: string) => `${quoted(column)} ${columnTypes[record.fields[column]?.type ?? "text"] ?? "TEXT"}`;
  database.exec(
    `CREATE TABLE IF NOT EXISTS ${name} (${["_row INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, createdAt TEXT NOT NULL, updatedAt TEXT NOT NULL", ...columns.map(([column]) => declared(column))].join(", ")})`,
  );
  const existing = new Set(
    database.all<{ name: string }>("SELECT name FROM pragma_table_info(?)", record.kind).map((column) => column.name),
  );
  const added = columns.filter(([column]) => !existing.has(column));
  for (const [column, value] of added) {
    database.exec(`ALTER TABLE ${name} ADD COLUMN ${declared(column)}`);
    if (value !== null) database.run(`UPDATE ${name} SET ${quoted(column)} = ?`, value);
  }
  return new Set(added.map(([column]) => column));
}

const columnTypes: Partial<Record<Field["type"], string>> = { number: "REAL", flag: "INTEGER" };

function addIndex(database: Database, record: RecordDeclaration, columns: string[]): void {
  const name = quoted([record.kind, ...columns].join(".").replaceAll('"', ""));
  database.exec(`CREATE INDEX IF NOT EXISTS ${name} ON ${quoted(record.kind)} (${columns.join(", ")})`);
}

function addLinks(database: Database, kind: string, property: string, relation: LinksRelation): void {
  const { table } = linksOf(kind, property, relation);
  if (hasTable(database, table)) return;
  database.exec(`CREATE TABLE ${table} (_row INTEGER PRIMARY KEY, owner TEXT NOT NULL, linked TEXT NOT NULL, UNIQUE (owner, linked))`);
  database.exec(`CREATE INDEX ${quoted(`${kind}.${property}.linked`)} ON ${table} (linked)`);
  // Earlier versions named link tables by their two kinds.
  const formerTable = quoted([kind, relation.kind].sort().join("_"));
  if (!hasTable(database, formerTable)) return;
  database.exec(`INSERT INTO ${table} (owner, linked) SELECT ${quoted(kind)}, ${quoted(relation.kind)} FROM ${formerTable} ORDER BY _row`);
  database.exec(`DROP TABLE ${formerTable}`);
}

const hasTable = (database: Database, table: string) =>
  database.first("SELECT 1 FROM sqlite_schema WHERE type = 'table' AND name = ?", table.replaceAll('"', "")) !== undefined;

/** Writes the sort keys of all records for some properties. */
function writeKeys(database: Database, record: RecordDeclaration, properties: string[]): void {
  const { name } = tableOf(record);
  const set = properties.map((property) => `${quoted(keyColumn(property))} = ?`).join(", ");
  for (const row of database.all<Record<string, unknown>>(`SELECT _row, ${properties.map(quoted).join(", ")} FROM ${name}`))
    database.run(`UPDATE ${name} SET ${set} WHERE _row = ?`, ...properties.map((property) => sortKey(row[property])), row._row as number);
}
