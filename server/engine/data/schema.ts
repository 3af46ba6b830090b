import type { Field, LinksRelation, RecordDeclaration } from "#common/record.ts";
import { StartError } from "../startError.ts";
import type { Database, Value } from "./database.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { indexColumns, sortProperty } from "./order.ts";
import { prepareSearch } from "./search.ts";
import { trackFormerRestrictions } from "./formerRestrictions.ts";
import { trackLinkedKeys } from "./linkedKeys.ts";
import { keyColumn, quoted, sortColumn, sortKey, tableOf, type Row } from "./table.ts";

/**
 * Format of the stored data. Increase it when records get new properties, or when the sort keys change. Earlier versions of the service
 * then refuse the data: they would, for example, delete the files of relations that they do not know.
 */
const dataVersion = 3;

/** Creates missing tables, columns and indexes. Undeclared ones are kept. */
export function prepareTables(database: Database, kinds: Kinds): void {
  const storedVersion = database.first<{ user_version: number }>("PRAGMA user_version")!.user_version;
  if (storedVersion > dataVersion)
    throw new StartError("The data was changed by a newer version of the service. Start that version, or restore a backup from before.");
  database.transaction(() => {
    // Versions below 3 open any data, and then store their own number.
    const isOutdated = storedVersion !== dataVersion;
    for (const { record } of kinds.values()) {
      const added = addColumns(database, record);
      if (isOutdated) fillMissingValues(database, record);
      const missingKeys = tableOf(record).folded.filter((property) => isOutdated || added.has(keyColumn(property)));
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
    database.exec(`PRAGMA user_version = ${dataVersion}`);
  });
}

/** Adds missing columns, and returns them. Their defaults also apply to records that are stored by versions without these columns. */
function addColumns(database: Database, record: RecordDeclaration): Set<string> {
  const { name, defaults, toColumns } = tableOf(record);
  const columns = Object.entries(toColumns(defaults));
  const declare = ([column, value]: [string, Value]) =>
    `${quoted(column)} ${columnTypes[record.fields[column]?.type ?? "text"] ?? "TEXT"} DEFAULT ${toLiteral(value)}`;
  database.exec(
    `CREATE TABLE IF NOT EXISTS ${name} (${["_row INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, createdAt TEXT NOT NULL, updatedAt TEXT NOT NULL", ...columns.map(declare)].join(", ")})`,
  );
  const existing = new Set(
    database.all<{ name: string }>("SELECT name FROM pragma_table_info(?)", record.kind).map((column) => column.name),
  );
  const added = columns.filter(([column]) => !existing.has(column));
  for (const column of added) database.exec(`ALTER TABLE ${name} ADD COLUMN ${declare(column)}`);
  return new Set(added.map(([column]) => column));
}

const toLiteral = (value: Value) => (typeof value === "string" ? `'${value.replaceAll("'", "''")}'` : String(value));

/** Sets properties that cannot be null to their defaults. Versions without these properties have left them empty in new records. */
function fillMissingValues(database: Database, record: RecordDeclaration): void {
  const { name, defaults, toColumns } = tableOf(record);
  const excludesNull = (field: Field | undefined) => field && (field.required || field.type === "flag" || field.type === "json");
  const columns = Object.entries(toColumns(defaults)).filter(([column, value]) => value !== null && excludesNull(record.fields[column]));
  if (columns.length === 0) return;
  const set = columns.map(([column]) => `${quoted(column)} = coalesce(${quoted(column)}, ?)`);
  const isIncomplete = columns.map(([column]) => `${quoted(column)} IS NULL`).join(" OR ");
  database.run(`UPDATE ${name} SET ${set.join(", ")} WHERE ${isIncomplete}`, ...columns.map(([, value]) => value));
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

/** Writes missing and outdated sort keys of some properties. */
function writeKeys(database: Database, record: RecordDeclaration, properties: string[]): void {
  const { name } = tableOf(record);
  const columns = properties.map(keyColumn);
  const set = columns.map((column) => `${quoted(column)} = ?`).join(", ");
  for (const row of database.all<Row>(`SELECT _row, ${[...properties, ...columns].map(quoted).join(", ")} FROM ${name}`)) {
    const keys = properties.map((property) => sortKey(row[property]));
    if (keys.some((key, index) => key !== row[columns[index]!]))
      database.run(`UPDATE ${name} SET ${set} WHERE _row = ?`, ...keys, row._row as number);
  }
}
