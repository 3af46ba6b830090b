import type { Extensions, RecordOf } from "#common/record.ts";
import type { records, Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { relations } from "./relations.ts";

// Types of joined records. Cached records contain ids of related records. Pages list the paths of the relations that they need as records,
// such as "users" or "children.gender"; types and joins follow from the record declarations.

type Declared<K extends Kind> = (typeof records)[K];
type KindOf<M> = M extends { kind: infer To extends Kind } ? To : never;
type KindOfProperty<Properties, M extends string> = M extends keyof Properties ? KindOf<Properties[M]> : never;
/** Kind of the record that a field such as `positionId` links to. */
type LinkKind<K extends Kind, M extends string> = KindOfProperty<Declared<K>["fields"], `${M}Id`>;
/** Kind of the records in a relation. */
type RelationKind<K extends Kind, M extends string> = KindOfProperty<Declared<K>["relations"], M>;

type FirstSegment<P extends string> = P extends `${infer First}.${string}` ? First : P;
/** Paths below the segment H, such as "gender" for "children.gender" and "children". */
type PathsBelow<P extends string, H extends string> = P extends `${H}.${infer Rest}` ? Rest : never;

/** Relations with owned rows, which are part of every response and always joined. */
type Owned<K extends Kind> = Declared<K>["relations"] extends infer R
  ? { [M in keyof R]: R[M] extends { type: "owned" } ? M : never }[keyof R] & string
  : never;

/** Record with its own fields. People also have a formatted name. */
type NamedRecord<K extends Kind> = RecordOf<Declared<K>> &
  (K extends "user" ? { name: string; readonly?: boolean } : K extends "candidate" ? { name: string } : unknown);

type RecordWithPaths<K extends Kind, P extends string> = [P] extends [never]
  ? NamedRecord<K>
  : Omit<NamedRecord<K>, FirstSegment<P>> & {
      [H in FirstSegment<P>]?: [LinkKind<K, H>] extends [never]
        ? OneOrMany<Declared<K>["relations"], H, JoinedRecord<RelationKind<K, H>, PathsBelow<P, H>>> | null
        : JoinedRecord<LinkKind<K, H>, PathsBelow<P, H>> | null;
    };

type OneOrMany<Relations, M extends string, R> = M extends keyof Relations ? (Relations[M] extends { single: true } ? R : R[]) : R[];

/** Record of kind K with its owned rows, and with the relations at the paths P. */
type JoinedRecord<K extends Kind, P extends string> = { id: string } & RecordWithPaths<K, P | Owned<K>>;

type Extended<K extends Kind, E = Extensions[keyof Extensions]> = E extends { kind: K } ? E : never;
/** Property with the joined records: the name N of the added property M, without "Id" at the end of a link. */
type NameOf<M, N extends string> = M extends { type: "many" | "links" | "owned" } ? N : N extends `${infer Link}Id` ? Link : never;
type FromExtensions<E> = E extends { properties: infer M; shown: readonly (infer P extends string)[] }
  ? {
      [N in keyof M & string as KindOf<M[N]> extends never ? never : NameOf<M[N], N>]?: LinkedRecords<
        M[N],
        PathsBelow<P, NameOf<M[N], N>>
      > | null;
    }
  : never;
type LinkedRecords<M, P extends string> = M extends { type: "link" } | { single: true }
  ? JoinedRecord<KindOf<M>, P>
  : JoinedRecord<KindOf<M>, P>[];
type UnionToIntersection<U> = (U extends unknown ? (property: U) => void : never) extends (member: infer I) => void ? I : never;

/** Properties that features add without an extension, such as "user.fieldsValues". */
export interface AddedProperties {}
type Added<K extends Kind> = { [M in keyof AddedProperties as M extends `${K}.${infer N}` ? N : never]?: AddedProperties[M] | null } & ([
  Extended<K>,
] extends [never]
  ? unknown
  : UnionToIntersection<FromExtensions<Extended<K>>>);

/** Record with joined relations: `RecordWith<"location", "users" | "holidays.days">`. */
export type RecordWith<K extends Kind, P extends string = never> = { id: string } & Omit<JoinedRecord<K, P>, keyof Added<K>> & Added<K>;
/** Record inside another one, where properties added by features remain ids. */
export type RecordInside<K extends Kind> = JoinedRecord<K, never>;

type LinkProperty<F> = F extends `${infer M}Id` ? M : never;
type PropertyOf<K extends Kind> = (keyof Declared<K>["relations"] & string) | LinkProperty<keyof Declared<K>["fields"]>;
/** Relations that can be joined to a kind, recursively. */
export type PathOf<K extends Kind> = PropertyOf<K> | `${PropertyOf<K>}.${string}`;

/** Returns the joins for `joinRecord`. */
export function joinsOf(kind: Kind, paths: readonly string[]): Joins {
  const { targets, owned } = relations[kind];
  const nestedPathsOf = new Map<string, string[]>();
  for (const path of [...paths, ...owned]) {
    const [property = "", ...rest] = path.split(".");
    const nestedPaths = nestedPathsOf.get(property) ?? [];
    nestedPathsOf.set(property, rest.length ? [...nestedPaths, rest.join(".")] : nestedPaths);
  }
  return Object.fromEntries(
    [...nestedPathsOf].map(([property, nestedPaths]) => {
      const target = targets[property];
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
