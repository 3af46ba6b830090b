import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Reply } from "./reply.ts";
import type { Store } from "./store.ts";
import type { Row } from "./table.ts";

/** The key that opens something, or a rule where a key alone does not tell. Without either everybody who signed in may. */
export type Right = string | ((person: Person, record: Row, store: Store) => boolean) | undefined;

/** What holds for records of one kind wherever they appear: in their own lists and inside other features' replies. */
export type Kind = {
  record: RecordDeclaration;
  /** Who sees whole records with their relations. Everybody else gets what pickers show. */
  read?: Right;
  /**
   * Members that need a right of their own besides that to the record. Without it they are null or empty in replies,
   * and are left out of what is stored. A link goes by the name of its field: "departmentId".
   */
  members?: Record<string, { read?: Right; write?: Right }>;
  /** What everybody sees, where it is not the usual few members. */
  reduce?: (record: Row) => Row;
  /** Members that are not stored but follow from the record and from who asks. */
  derive?: (record: Row, person: Person, store: Store) => Row;
  /** The records of which a user may know at all. */
  visible?: (person: Person) => Sql | undefined;
  /** Members that count the records of a relation; always sent. */
  counts?: Record<string, string>;
  /** Relations that always come along, since nothing can show the record without them. */
  brings?: string[];
  /** What requests call a relation where that is not its name. Rows that stand here come only when asked for. */
  asked?: Record<string, string>;
  /** Relations that no link tells of. Each adds its records to the reply and gives what the asked ones hold there. */
  gathers?: Record<string, (reply: Reply, store: Store, ids: Id[]) => ReadonlyMap<Id, unknown[]>>;
  /** Members by which records are looked for or sorted. */
  indexes?: string[][];
};

export type Kinds = ReadonlyMap<string, Kind>;

export const allows = (right: Right, person: Person, record: Row, store: Store): boolean =>
  typeof right === "function" ? right(person, record, store) : person.may(right);

export const isOpen = (kind: Kind, record: Row, person: Person, store: Store) => allows(kind.read, person, record, store);

/** The members that somebody who may read the record may not see all the same. */
export function hiddenMembers({ members }: Kind, record: Row, person: Person, store: Store): Set<string> {
  const hidden = new Set<string>();
  for (const member in members) if (!allows(members[member]!.read, person, record, store)) hidden.add(member);
  return hidden;
}

/** A body without the members that the user may not write, so that the rest of a form still counts. */
export const writable = ({ members = {} }: Kind, body: Row, record: Row, person: Person, store: Store): Row =>
  Object.fromEntries(Object.entries(body).filter(([member]) => allows(members[member]?.write, person, record, store)));

export const reduced = (kind: Kind, record: Row): Row => kind.reduce?.(record) ?? pick(record, ["id", "name", "ordering", "color", "icon"]);

export const pick = (record: Row, members: string[]): Row =>
  Object.fromEntries(members.filter((member) => member in record).map((member) => [member, record[member]]));

/** All kinds by name; a link to a kind that no feature brings is a mistake of the declaration. */
export function kindsOf(kinds: Kind[]): Kinds {
  const byName = new Map(kinds.map((kind) => [kind.record.kind, kind]));
  for (const { record } of kinds)
    for (const [member, to] of Object.entries({ ...record.fields, ...record.relations }))
      if ("kind" in to && !byName.has(to.kind))
        throw new Error(`${record.kind}.${member} points to "${to.kind}", which no feature declares`);
  return byName;
}
