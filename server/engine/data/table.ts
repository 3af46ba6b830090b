import type { Id } from "#common/api.ts";
import type { Field, RecordDeclaration, OwnPropertiesOf } from "#common/record.ts";
import { defaultOf } from "#common/values.ts";
import type { Value } from "./database.ts";
import { fold } from "./fold.ts";

export type Row = Record<string, unknown>;
/** Stored record with all its properties. If TypeScript does not know the declaration, the properties can have any type. */
export type Stored<D = RecordDeclaration> = D extends { kind: infer K }
  ? string extends K
    ? Row & { id: Id }
    : OwnPropertiesOf<D>
  : never;
/** Some properties of a record. */
export type Values<D = RecordDeclaration> = D extends { kind: infer K } ? (string extends K ? Row : Partial<OwnPropertiesOf<D>>) : never;

/** Table of a kind: one column per property, and a sort key per folded text. */
export type Table<D = RecordDeclaration> = {
  name: string;
  folded: string[];
  /** Default values. */
  defaults: Row;
  /** Column list of a SELECT. */
  select: string;
  toColumns(values: Row): Record<string, Value>;
  toRecord(row: Row): Stored<D>;
};

export const quoted = (name: string) => `"${name}"`;
export const keyColumn = (property: string) => `${property}_key`;

/** Returns the column that sorts and searches a property. */
export const sortColumn = (record: RecordDeclaration, property: string) =>
  quoted(tableOf(record).folded.includes(property) ? keyColumn(property) : property);

const tables = new WeakMap<RecordDeclaration, Table>();

export function tableOf<D extends RecordDeclaration>(record: D): Table<D> {
  let table = tables.get(record);
  if (!table) tables.set(record, (table = createTable(record)));
  return table as Table<D>;
}

function createTable({ kind, fields }: RecordDeclaration): Table {
  const properties = ["id", ...Object.keys(fields), "createdAt", "updatedAt"];
  const ofType = (type: Field["type"]) => Object.keys(fields).filter((property) => fields[property]!.type === type);
  const folded = ofType("text").filter((property) => (fields[property] as { folded?: boolean }).folded);
  const flags = ofType("flag");
  const plainData = ofType("json");

  return {
    name: quoted(kind),
    folded,
    defaults: Object.fromEntries(Object.entries(fields).map(([property, field]) => [property, defaultOf(field)])),
    select: properties.map((property) => `${quoted(kind)}.${quoted(property)}`).join(", "),

    toColumns(values) {
      const columns: Record<string, Value> = {};
      for (const property of properties) if (values[property] !== undefined) columns[property] = values[property] as Value;
      for (const property of flags) if (property in columns) columns[property] = values[property] ? 1 : 0;
      for (const property of plainData)
        if (property in columns) columns[property] = values[property] === null ? null : JSON.stringify(values[property]);
      for (const property of folded) if (property in columns) columns[keyColumn(property)] = sortKey(values[property]);
      return columns;
    },

    toRecord(row) {
      for (const property of flags) row[property] = row[property] === 1;
      for (const property of plainData) if (row[property] !== null) row[property] = JSON.parse(row[property] as string);
      return row as Stored;
    },
  };
}

/** Returns the sort key of a text. Empty texts have none, so that they sort last like missing ones. */
export const sortKey = (text: unknown) => (typeof text === "string" && text !== "" ? fold(text) : null);
