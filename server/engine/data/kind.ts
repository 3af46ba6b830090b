import type { RecordDeclaration } from "#common/record.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Row } from "./table.ts";

/** What holds for records of one kind wherever they appear: in their own lists and inside other features' replies. */
export type Kind = {
  record: RecordDeclaration;
  /** The key that opens whole records. Without it a user gets what pickers show. */
  read?: string | undefined;
  /** How much of a record a user without that key gets. */
  reduce?: ((record: Row) => Row) | undefined;
  /** Members that count the records of a relation, always sent. */
  counts?: Record<string, string> | undefined;
  /** Relations that come along wherever the record is shown. */
  brings?: string[] | undefined;
  /** Keeps from a user the records that they may not even see in a list. */
  visible?: ((person: Person) => Sql | undefined) | undefined;
  /** Members by which records are looked for or sorted, each with an index. */
  indexes?: string[][] | undefined;
};

export type Kinds = ReadonlyMap<string, Kind>;

const pickerMembers = ["id", "name", "ordering", "color", "icon"];

export function shown(kind: Kind, record: Row, person: Person): Row {
  if (person.may(kind.read)) return record;
  if (kind.reduce) return kind.reduce(record);
  return pick(record, pickerMembers);
}

export const pick = (record: Row, members: string[]): Row =>
  Object.fromEntries(members.filter((member) => member in record).map((member) => [member, record[member]]));
