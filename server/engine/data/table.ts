import type { Id } from "#common/api.ts";
import type { Field, RecordDeclaration, OwnMembersOf } from "#common/record.ts";
import { defaultOf } from "#common/values.ts";
import type { Value } from "./database.ts";
import { fold } from "./fold.ts";

export type Row = Record<string, unknown>;
/** A record with all its own members; of one whose declaration is only known while running, anything may stand there. */
export type Stored<D = RecordDeclaration> = D extends { kind: infer K } ? (string extends K ? Row & { id: Id } : OwnMembersOf<D>) : never;
/** Some of its members. */
export type Values<D = RecordDeclaration> = D extends { kind: infer K } ? (string extends K ? Row : Partial<OwnMembersOf<D>>) : never;

/** How records of one kind lie in their table: a column a member, and a sort key beside each folded text. */
export type Table<D = RecordDeclaration> = {
  name: string;
  folded: string[];
  /** What a new record holds when nothing is said. */
  defaults: Row;
  /** The members as they stand between SELECT and FROM. */
  select: string;
  toColumns(values: Row): Record<string, Value>;
  toRecord(row: Row): Stored<D>;
};

export const quoted = (name: string) => `"${name}"`;
export const keyOf = (member: string) => `${member}_key`;

/** The column by which a member is sorted and looked for. */
export const sortColumn = (record: RecordDeclaration, member: string) =>
  quoted(tableOf(record).folded.includes(member) ? keyOf(member) : member);

const tables = new WeakMap<RecordDeclaration, Table>();

export function tableOf<D extends RecordDeclaration>(record: D): Table<D> {
  let table = tables.get(record);
  if (!table) tables.set(record, (table = describe(record)));
  return table as Table<D>;
}

function describe({ kind, fields }: RecordDeclaration): Table {
  const members = ["id", ...Object.keys(fields), "createdAt", "updatedAt"];
  const ofType = (type: Field["type"]) => Object.keys(fields).filter((member) => fields[member]!.type === type);
  const folded = ofType("text").filter((member) => (fields[member] as { folded?: boolean }).folded);
  const flags = ofType("flag");
  const plainData = ofType("json");

  return {
    name: quoted(kind),
    folded,
    defaults: Object.fromEntries(Object.entries(fields).map(([member, field]) => [member, defaultOf(field)])),
    select: members.map((member) => `${quoted(kind)}.${quoted(member)}`).join(", "),

    toColumns(values) {
      const columns: Record<string, Value> = {};
      for (const member of members) if (values[member] !== undefined) columns[member] = values[member] as Value;
      for (const member of flags) if (member in columns) columns[member] = values[member] ? 1 : 0;
      for (const member of plainData)
        if (member in columns) columns[member] = values[member] === null ? null : JSON.stringify(values[member]);
      for (const member of folded) if (member in columns) columns[keyOf(member)] = sortKey(values[member]);
      return columns;
    },

    toRecord(row) {
      for (const member of flags) row[member] = row[member] === 1;
      for (const member of plainData) if (row[member] !== null) row[member] = JSON.parse(row[member] as string);
      return row as Stored;
    },
  };
}

/** An empty text has no key, so that it sorts with the missing ones, after all others. */
export const sortKey = (text: unknown) => (typeof text === "string" && text !== "" ? fold(text) : null);
