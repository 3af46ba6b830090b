import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { defaultOf, readValue } from "#common/values.ts";
import type { Context } from "../context.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Sort } from "./order.ts";
import type { ResponseBuilder } from "./responseBuilder.ts";
import type { Store } from "./store.ts";
import { tableOf, type Row, type Stored, type Values } from "./table.ts";

/** Method syntax makes the parameter bivariant, so that rules for one kind can be used for any. */
type Rule<D> = { allows(person: Person, record: Values<D>, store: Store): boolean }["allows"];

/**
 * Permission key, or a rule if a key is not sufficient. Undefined allows every signed-in user. To check the permission for all records at
 * once, the rule is called with an empty record.
 */
export type PermissionRule<D = RecordDeclaration> = Permission | Rule<D> | undefined;

/** Rules for records of one kind, in lists and in responses of other features. */
export type Kind<D extends RecordDeclaration = RecordDeclaration> = {
  record: D;
  /** Permission to read complete records with their relations. */
  read?: PermissionRule<D>;
  /** Returns the properties visible to users without the permission in `read`. Without `toPublic`, they cannot see the record at all. */
  toPublic?(record: Stored<D>, context: Context): Row;
  /**
   * Returns the properties visible to everybody who can read or list a record that links to this one, if its kind names the link in
   * `namedLinks`. Readers of test results thus see the candidates' names.
   */
  toNamed?(record: Stored<D>): Row;
  /** Links to records whose `toNamed` properties are visible to everybody who can read or list this record. */
  namedLinks?: string[];
  /**
   * Permissions of single properties. Without permission, a property is null or empty in responses, and ignored in bodies. Links are listed
   * by field: "departmentId".
   */
  properties?: Record<string, { read?: PermissionRule<D>; write?: PermissionRule<D> }>;
  /** Closes all properties that are not listed in `properties`, also those that features add. */
  hidesUnlisted?: boolean;
  /** Undeclared properties that a body can contain. */
  extraProperties?: string[];
  /** Calculates properties for a response. */
  derive?(record: Stored<D>, context: Context): Row;
  /** Condition for the records that a user can see. */
  visible?: (context: Context) => Sql | undefined;
  /** Property with the deletion time, for records that remain because others refer to them. `visible` excludes them from lists. */
  deletedAtProperty?: string;
  /** Counts of related records, always included. Records with the same `distinct` value count once. */
  counts?: Record<string, string | { of: string; where?: (context: Context) => Sql; distinct?: string }>;
  /** Relations that are always included. */
  included?: string[];
  /** Links that keep the name of their field, such as "panelId", if other records include this one. */
  idLinks?: string[];
  /** Links to one record that responses contain as lists, with the names of these lists. */
  linkLists?: Record<string, string>;
  /** Kinds of related records that are reduced to their public properties, because there can be thousands. */
  publicOnly?: string[];
  /** Names that request a relation, if they differ from its own name. Owned rows are always included, unless they are listed here. */
  requestNames?: Record<string, string | string[]>;
  /**
   * Relations that the declaration cannot express or that are loaded only in part, and counts that few pages need. Each function adds the
   * related records to the response, and returns their ids for each of the requested records. `relations` are the names in the request.
   */
  computedRelations?: Record<
    string,
    (response: ResponseBuilder, context: Context, ids: Id[], relations: readonly string[]) => ReadonlyMap<Id, unknown>
  >;
  /** Sort orders by request name: "lastFirst" is ["lastName", "firstName"]. */
  sorts?: Record<string, Sort[]>;
  /** Properties that list the files embedded in the record's text. */
  embeddedFiles?: string[];
  /**
   * SQL expression for the person that a record is about. General permissions for files do not let this person open the record's files,
   * even after the record is deleted.
   */
  subjectSql?: string;
  /** Condition by other kind: when a record of that kind is deleted, whose id is "?", the matching records of this kind are deleted too. */
  deletedWith?: Record<string, string>;
  /** Runs before a record of another kind is deleted, while links to it exist. */
  beforeDeletionOf?: Record<string, (store: Store, id: Id) => void>;
  /** Further indexed properties. */
  indexes?: string[][];
  /**
   * Default records of every company, with nested rows, by permanent names. Deleted ones are not created again, unless the company is
   * reset.
   */
  defaultRecords?: Record<string, Row | ((store: Store) => Row | undefined)>;
};

export const allows = (permission: PermissionRule, person: Person, record: Row, store: Store): boolean =>
  typeof permission === "function" ? permission(person, record, store) : person.can(permission);

/** Checks whether the user can read the complete record. */
export const canReadRecord = (kind: Kind, record: Row, person: Person, store: Store) => allows(kind.read, person, record, store);

/** Returns the properties of a readable record that the user cannot see. */
export function hiddenProperties({ properties }: Kind, record: Row, person: Person, store: Store): Set<string> {
  const hidden = new Set<string>();
  for (const property in properties) if (!allows(properties[property]!.read, person, record, store)) hidden.add(property);
  return hidden;
}

/**
 * Returns a function that checks whether the user can see a property in all records of a list. Searching, sorting and filtering by other
 * properties would reveal their values. For "department.name", the user must see both the link and the name.
 */
export function visibleProperties(kind: Kind, context: Context): (path: string) => boolean {
  const { read, toPublic, properties = {}, record } = kind;
  const { person, store } = context;
  const canReadAll = allows(read, person, {}, store);
  // `toPublic` is called with an empty record, only for the names of the properties that it returns.
  const publicProperties =
    toPublic && !canReadAll
      ? ["createdAt", "updatedAt", ...Object.keys(toPublic({ id: "", ...tableOf(record).defaults }, context))]
      : undefined;
  return (path) => {
    const [name = "", linkedProperty] = path.split(".");
    const property = `${name}Id` in record.fields ? `${name}Id` : name;
    const isVisible = publicProperties ? publicProperties.includes(property) : allows(properties[property]?.read, person, {}, store);
    if (!isVisible) return false;
    const link = record.fields[property] ?? record.relations[property];
    if (!linkedProperty || !link || !("kind" in link)) return true;
    const other = store.kinds.get(link.kind)!;
    return (other.toPublic !== undefined || allows(other.read, person, {}, store)) && visibleProperties(other, context)(linkedProperty);
  };
}

/** Returns a new record with the values of a body, still without an id. */
export const draftOf = ({ record: { fields } }: Kind, body: Row): Row =>
  Object.fromEntries(
    Object.entries(fields).map(([property, field]) => {
      const result = body[property] === undefined ? undefined : readValue(field, body[property]);
      return [property, result && !result.error ? result.value : defaultOf(field)];
    }),
  );

/** Checks whether a body can contain a property. Owners and reverse relations are excluded. */
function isAccepted({ record: { fields, relations }, properties = {}, extraProperties = [] }: Kind, property: string): boolean {
  // `hasOwn` excludes inherited properties such as "constructor".
  const ownValue = <Value>(declared: Readonly<Record<string, Value>>) =>
    Object.hasOwn(declared, property) ? declared[property] : undefined;
  const [field, relation] = [ownValue(fields), ownValue(relations)];
  const isOwner = field?.type === "link" && field.owner;
  const isDeclared = field ? !isOwner : relation !== undefined && relation.type !== "many";
  return isDeclared || ownValue(properties) !== undefined || extraProperties.includes(property);
}

/** Removes properties that the user cannot change. */
export function pickWritable(kind: Kind, body: Row, record: Row | undefined, person: Person, store: Store): Row {
  const current = record ?? draftOf(kind, body);
  const canWrite = (property: string) => isAccepted(kind, property) && allows(kind.properties?.[property]?.write, person, current, store);
  return Object.fromEntries(Object.entries(body).filter(([property, value]) => value !== undefined && canWrite(property)));
}

export const pick = (record: Row, properties: string[]): Row =>
  Object.fromEntries(properties.filter((property) => property in record).map((property) => [property, record[property]]));
