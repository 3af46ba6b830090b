import type { RecordDeclaration } from "#common/record.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Store } from "./store.ts";
import type { Row } from "./table.ts";

/** What holds for records of one kind wherever they appear: in their own lists and inside other features' replies. */
export type Kind = {
  record: RecordDeclaration;
  /** The key that opens whole records. Without it a user gets what pickers show. */
  read?: string | undefined;
  /** What a user sees of a record, where a key alone does not tell. */
  show?: (record: Row, person: Person, store: Store) => Row;
  /** The records that a user may know of at all. */
  visible?: (person: Person) => Sql | undefined;
  /** Members that count the records of a relation; always sent. */
  counts?: Record<string, string>;
  /** Relations without which the record cannot be shown anywhere. */
  brings?: string[];
  /** Columns by which records are looked for or sorted together. */
  indexes?: string[][];
};

export type Kinds = ReadonlyMap<string, Kind>;

const pickerMembers = ["id", "name", "ordering", "color", "icon"];

export function shown(kind: Kind, record: Row, person: Person, store: Store): Row {
  if (kind.show) return kind.show(record, person, store);
  return person.may(kind.read) ? record : pick(record, pickerMembers);
}

export const pick = (record: Row, members: string[]): Row =>
  Object.fromEntries(members.filter((member) => member in record).map((member) => [member, record[member]]));

/** All kinds by name; a link to a kind that no feature brings is a mistake of the declaration. */
export function kindsOf(kinds: Kind[]): Kinds {
  const byName = new Map(kinds.map((kind) => [kind.record.kind, kind]));
  for (const { record } of kinds)
    for (const [member, to] of Object.entries({ ...record.fields, ...record.relations }))
      if ("kind" in to && !byName.has(to.kind)) throw new Error(`${record.kind}.${member} points to "${to.kind}", which no feature declares`);
  return byName;
}
