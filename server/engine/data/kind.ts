import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { defaultOf, readValue } from "#common/values.ts";
import type { Context } from "../context.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Sort } from "./order.ts";
import type { ResponseBuilder } from "./reply.ts";
import type { Store } from "./store.ts";
import { tableOf, type Row, type Stored, type Values } from "./table.ts";

/** What is written as a method may stand for records of one kind where any are meant: it is asked about no others. */
type Rule<D> = { allows(person: Person, record: Values<D>, store: Store): boolean }["allows"];

/**
 * The key that opens something, or a rule where a key alone does not tell. Without either everybody who signed in may.
 * About all records at once a rule is asked with one that has no id.
 */
export type PermissionRule<D = RecordDeclaration> = Permission | Rule<D> | undefined;

/** What holds for records of one kind wherever they appear: in their own lists and inside other features' replies. */
export type Kind<D extends RecordDeclaration = RecordDeclaration> = {
  record: D;
  /** Who sees whole records with their relations. */
  read?: PermissionRule<D>;
  /** What everybody else sees. Without it nobody else learns of the records at all. */
  reduce?(record: Stored<D>, context: Context): Row;
  /** What those learn of a record who know of it only because another one `names` it. */
  named?(record: Stored<D>): Row;
  /** Links to such records: whoever reads the whole of this one learns whom it is about. */
  names?: string[];
  /**
   * Members that need a right of their own besides that to the record. Without it they are null or empty in replies,
   * and are left out of what is stored. A link goes by the name of its field: "departmentId".
   */
  properties?: Record<string, { read?: PermissionRule<D>; write?: PermissionRule<D> }>;
  /** What a body may hold besides the members that are declared here or with the record. */
  takes?: string[];
  /** Members that are not stored but follow from the record and from who asks. */
  derive?(record: Stored<D>, context: Context): Row;
  /** The records of which a user may know at all. */
  visible?: (context: Context) => Sql | undefined;
  /** A deleted record stays for others that tell of it, and this moment says since when it is gone. Lists leave it out by `visible`. */
  staysAs?: string;
  /** Members that count the records of a relation, or some of them; always sent. Records with the same `distinct` count once. */
  counts?: Record<string, string | { of: string; where?: (context: Context) => Sql; distinct?: string }>;
  /** Relations that always come along, since nothing can show the record without them. */
  brings?: string[];
  /** Kinds of which a record can bring thousands: they come as everybody sees them. */
  inPart?: string[];
  /** What requests call a relation where that is not its name; some go by several. Rows that stand here come only when asked for. */
  asked?: Record<string, string | string[]>;
  /**
   * Relations that no link tells of or that come only in part, and counts that only some screens need. Each adds its records to
   * the reply and gives what the asked ones hold there.
   */
  gathers?: Record<string, (reply: ResponseBuilder, context: Context, ids: Id[]) => ReadonlyMap<Id, unknown>>;
  /** By what lists can be sorted, by its name in requests: "lastFirst" is ["lastName", "firstName"]. */
  sorts?: Record<string, Sort[]>;
  /** Lists of files that stand in the record's own text, which has a hole where one is gone. */
  shows?: string[];
  /** An SQL expression for the person of whom a record tells. A key to files does not open its files to them, also once it is deleted. */
  tellsOf?: string;
  /** Further records that go with one of another kind, by its name: a condition with "?" for its id. */
  goesWith?: Record<string, string>;
  /** What has to happen to these records before one of another kind, by its name, is deleted, while all links to it still stand. */
  beforeDeletionOf?: Record<string, (store: Store, id: Id) => void>;
  /** Further members by which records are looked for. */
  indexes?: string[][];
  /**
   * Records that every company begins with, with their nested rows, by names that stay. Who deletes one does not get it
   * back, but a company that is emptied begins anew.
   */
  firsts?: Record<string, Row | ((store: Store) => Row | undefined)>;
};

export const allows = (permission: PermissionRule, person: Person, record: Row, store: Store): boolean =>
  typeof permission === "function" ? permission(person, record, store) : person.can(permission);

/** Whether somebody sees the whole record. */
export const isOpen = (kind: Kind, record: Row, person: Person, store: Store) => allows(kind.read, person, record, store);

/** The members that somebody who may read the record may not see all the same. */
export function hiddenProperties({ properties }: Kind, record: Row, person: Person, store: Store): Set<string> {
  const hidden = new Set<string>();
  for (const property in properties) if (!allows(properties[property]!.read, person, record, store)) hidden.add(property);
  return hidden;
}

/**
 * Tells which members somebody sees in every record of a list. Only by these it is searched, sorted and narrowed, or
 * the hidden ones could be found out by asking. "department.name" is asked of both kinds.
 */
export function visibleProperties(kind: Kind, context: Context): (path: string) => boolean {
  const { read, reduce, properties = {}, record } = kind;
  const { person, store } = context;
  const isWhole = allows(read, person, {}, store);
  const shown =
    reduce && !isWhole ? ["createdAt", "updatedAt", ...Object.keys(reduce({ id: "", ...tableOf(record).defaults }, context))] : undefined;
  return (path) => {
    const [name = "", inner] = path.split(".");
    const property = `${name}Id` in record.fields ? `${name}Id` : name;
    if (shown ? !shown.includes(property) : !allows(properties[property]?.read, person, {}, store)) return false;
    const to = record.fields[property] ?? record.relations[property];
    if (!inner || !to || !("kind" in to)) return true;
    const other = store.kinds.get(to.kind)!;
    return (other.reduce !== undefined || allows(other.read, person, {}, store)) && visibleProperties(other, context)(inner);
  };
}

/** The new record that a body asks for, still without an id. Plain data stand as they were sent. */
export const draftOf = ({ record: { fields } }: Kind, body: Row): Row =>
  Object.fromEntries(
    Object.entries(fields).map(([property, field]) => {
      const result = body[property] === undefined ? undefined : readValue(field, body[property]);
      return [property, result && !result.fault ? result.value : defaultOf(field)];
    }),
  );

/** Whether a body may hold a member at all. Who owns a row, and which records point at one, is said elsewhere. */
function isTaken({ record: { fields, relations }, properties = {}, takes = [] }: Kind, property: string): boolean {
  // every object has a "constructor", and no record does
  const own = <Value>(declared: Readonly<Record<string, Value>>) => (Object.hasOwn(declared, property) ? declared[property] : undefined);
  const [field, relation] = [own(fields), own(relations)];
  const isDeclared = field ? !(field.type === "link" && field.owner) : relation && relation.type !== "many";
  return isDeclared || own(properties) !== undefined || takes.includes(property);
}

/** What the user may write of a body, to a known record or to a new one: the rest of a form still counts. */
export function writable(kind: Kind, body: Row, record: Row | undefined, person: Person, store: Store): Row {
  const known = record ?? draftOf(kind, body);
  const isWritten = (property: string) => isTaken(kind, property) && allows(kind.properties?.[property]?.write, person, known, store);
  return Object.fromEntries(Object.entries(body).filter(([property, value]) => value !== undefined && isWritten(property)));
}

export const pick = (record: Row, properties: string[]): Row =>
  Object.fromEntries(properties.filter((property) => property in record).map((member) => [member, record[member]]));
