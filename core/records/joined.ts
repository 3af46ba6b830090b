import type { Extensions, RecordOf } from "#common/record.ts";
import type { records, Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { relations } from "./relations.ts";

// Types of joined records. Cached records contain ids of related records. Pages list the paths of the relations that they need as records,
// such as "users" or "children.gender"; types and joins follow from the record declarations.

type Declared<K extends Kind> = (typeof records)[K];
type KindOf<Property> = Property extends { kind: infer To extends Kind } ? To : never;
type KindOfProperty<Properties, Name extends string> = Name extends keyof Properties ? KindOf<Properties[Name]> : never;
/** Kind of the record that a field such as `positionId` links to. */
type LinkKind<K extends Kind, Name extends string> = KindOfProperty<Declared<K>["fields"], `${Name}Id`>;
/** Kind of the records in a relation. */
type RelationKind<K extends Kind, Name extends string> = KindOfProperty<Declared<K>["relations"], Name>;

type FirstSegment<P extends string> = P extends `${infer First}.${string}` ? First : P;
/** Paths below a segment, such as "gender" for "children.gender" and "children". */
type PathsBelow<P extends string, Segment extends string> = P extends `${Segment}.${infer Rest}` ? Rest : never;

/** Relations with owned rows, which are part of every response and always joined. */
type Owned<K extends Kind> = Declared<K>["relations"] extends infer R
  ? { [Name in keyof R]: R[Name] extends { type: "owned" } ? Name : never }[keyof R] & string
  : never;

/** Record with its own fields. People also have a formatted name. */
type NamedRecord<K extends Kind> = RecordOf<Declared<K>> &
  (K extends "user" ? { name: string; readonly?: boolean } : K extends "candidate" ? { name: string } : unknown);

type RecordWithPaths<K extends Kind, P extends string> = [P] extends [never]
  ? NamedRecord<K>
  : Omit<NamedRecord<K>, FirstSegment<P>> & {
      [Name in FirstSegment<P>]?: [LinkKind<K, Name>] extends [never]
        ? OneOrMany<Declared<K>["relations"], Name, JoinedRecord<RelationKind<K, Name>, PathsBelow<P, Name>>> | null
        : JoinedRecord<LinkKind<K, Name>, PathsBelow<P, Name>> | null;
    };

type OneOrMany<Relations, Name extends string, Linked> = Name extends keyof Relations
  ? Relations[Name] extends { single: true }
    ? Linked
    : Linked[]
  : Linked[];

/** Record of kind K with its owned rows, and with the relations at the paths P. */
type JoinedRecord<K extends Kind, P extends string> = { id: string } & RecordWithPaths<K, P | Owned<K>>;

// Features add properties to records of other kinds with `extend(user, { loans: many("loan", "userId") }, ["loans.item"])`. The last argument
// (`shown`) lists the relations of the added records that are joined too.

/** Extensions of a kind. */
type Extended<K extends Kind, E = Extensions[keyof Extensions]> = E extends { kind: K } ? E : never;
/** Name under which the joined record of an added property appears: "candidate" for the link `candidateId`. */
type JoinedName<Property, Name extends string> = Property extends { type: "many" | "links" | "owned" }
  ? Name
  : Name extends `${infer Link}Id`
    ? Link
    : never;
type FromExtensions<E> = E extends { properties: infer Properties; shown: readonly (infer P extends string)[] }
  ? {
      [
        Name in keyof Properties & string as KindOf<Properties[Name]> extends never ? never : JoinedName<Properties[Name], Name>
      ]?: LinkedRecords<Properties[Name], PathsBelow<P, JoinedName<Properties[Name], Name>>> | null;
    }
  : never;
type LinkedRecords<Property, P extends string> = Property extends { type: "link" } | { single: true }
  ? JoinedRecord<KindOf<Property>, P>
  : JoinedRecord<KindOf<Property>, P>[];
type UnionToIntersection<U> = (U extends unknown ? (property: U) => void : never) extends (member: infer I) => void ? I : never;

/** Properties that features add without an extension, such as "user.fieldsValues". */
export interface AddedProperties {}
type Added<K extends Kind> = {
  [Key in keyof AddedProperties as Key extends `${K}.${infer Name}` ? Name : never]?: AddedProperties[Key] | null;
} & ([Extended<K>] extends [never] ? unknown : UnionToIntersection<FromExtensions<Extended<K>>>);

/** Record with joined relations: `RecordWith<"location", "users" | "holidays.days">`. */
export type RecordWith<K extends Kind, P extends string = never> = { id: string } & Omit<JoinedRecord<K, P>, keyof Added<K>> & Added<K>;
/** Record inside another one, where properties added by features remain ids. */
export type RecordInside<K extends Kind> = JoinedRecord<K, never>;

type LinkProperty<F> = F extends `${infer Name}Id` ? Name : never;
type PropertyOf<K extends Kind> = (keyof Declared<K>["relations"] & string) | LinkProperty<keyof Declared<K>["fields"]>;
/** Relations that can be joined to a kind, recursively. */
export type PathOf<K extends Kind> = PropertyOf<K> | `${PropertyOf<K>}.${string}`;

/** Returns the joins for `joinRecord`. */
export function joinsOf(kind: Kind, paths: readonly string[]): Joins {
  const { links, lists, owned } = relations[kind];
  const nestedPathsOf = new Map<string, string[]>();
  for (const path of [...paths, ...owned]) {
    const [property = "", ...rest] = path.split(".");
    const nestedPaths = nestedPathsOf.get(property) ?? [];
    nestedPathsOf.set(property, rest.length ? [...nestedPaths, rest.join(".")] : nestedPaths);
  }
  return Object.fromEntries(
    [...nestedPathsOf].map(([property, nestedPaths]) => {
      const target = lists[property] ?? links[property];
      if (!target) throw new Error(`A ${kind} has no relation "${property}"`);
      return [property, joinTo(target, nestedPaths)];
    }),
  );
}

/** Returns the entry of `Joins` for a property that links to this kind. */
export function joinTo(kind: Kind, paths: readonly string[]): Joins[string] {
  const joins = joinsOf(kind, paths);
  return Object.keys(joins).length ? { kind, joins } : kind;
}
