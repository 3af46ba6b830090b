import type { Extensions, RecordOf } from "#common/record.ts";
import type { records, Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { relations } from "./relations.ts";

// Types of joined records. Cached records contain ids; pages list the relations that they need as records: "users",
// "children.gender". Their types and joins follow from the record declarations.

type Declared<K extends Kind> = (typeof records)[K];
type KindOf<M> = M extends { kind: infer To extends Kind } ? To : never;
type Property<Properties, M extends string> = M extends keyof Properties ? KindOf<Properties[M]> : never;
/** Kind behind a property with one id, and behind one with several. */
type One<K extends Kind, M extends string> = Property<Declared<K>["fields"], `${M}Id`>;
type Many<K extends Kind, M extends string> = Property<Declared<K>["relations"], M>;

type Head<P extends string> = P extends `${infer First}.${string}` ? First : P;
type Tail<P extends string, H extends string> = P extends `${H}.${infer Rest}` ? Rest : never;

/** Owned rows are part of every response and always joined. */
type Owned<K extends Kind> = Declared<K>["relations"] extends infer R
  ? { [M in keyof R]: R[M] extends { type: "owned" } ? M : never }[keyof R] & string
  : never;

/** People have a formatted name. */
type NamedRecord<K extends Kind> = RecordOf<Declared<K>> &
  (K extends "user" ? { name: string; readonly?: boolean } : K extends "candidate" ? { name: string } : unknown);

type Joined<K extends Kind, P extends string> = [P] extends [never]
  ? NamedRecord<K>
  : Omit<NamedRecord<K>, Head<P>> & {
      [H in Head<P>]?: [One<K, H>] extends [never]
        ? OneOrMany<Declared<K>["relations"], H, With<Many<K, H>, Tail<P, H>>> | null
        : With<One<K, H>, Tail<P, H>> | null;
    };

type OneOrMany<Relations, M extends string, R> = M extends keyof Relations ? (Relations[M] extends { single: true } ? R : R[]) : R[];

type With<K extends Kind, P extends string> = { id: string } & Joined<K, P | Owned<K>>;

type Extended<K extends Kind, E = Extensions[keyof Extensions]> = E extends { kind: K } ? E : never;
type NameOf<M, N extends string> = M extends { type: "many" | "links" | "owned" } ? N : N extends `${infer Link}Id` ? Link : never;
type FromExtensions<E> = E extends { properties: infer M; shown: readonly (infer P extends string)[] }
  ? {
      [N in keyof M & string as KindOf<M[N]> extends never ? never : NameOf<M[N], N>]?: LinkedRecords<
        M[N],
        Tail<P, NameOf<M[N], N>>
      > | null;
    }
  : never;
type LinkedRecords<M, P extends string> = M extends { type: "link" } | { single: true } ? With<KindOf<M>, P> : With<KindOf<M>, P>[];
type UnionToIntersection<U> = (U extends unknown ? (property: U) => void : never) extends (member: infer I) => void ? I : never;

/** Properties that features add without an extension, such as "user.fieldsValues". */
export interface AddedProperties {}
type Added<K extends Kind> = { [M in keyof AddedProperties as M extends `${K}.${infer N}` ? N : never]?: AddedProperties[M] | null } & ([
  Extended<K>,
] extends [never]
  ? unknown
  : UnionToIntersection<FromExtensions<Extended<K>>>);

/** Record with joined relations: `RecordWith<"location", "users" | "holidays.days">`. */
export type RecordWith<K extends Kind, P extends string = never> = { id: string } & Omit<With<K, P>, keyof Added<K>> & Added<K>;
/** Record inside another one, where properties added by features remain ids. */
export type RecordInside<K extends Kind> = With<K, never>;

type LinkProperty<F> = F extends `${infer M}Id` ? M : never;
type PropertyOf<K extends Kind> = (keyof Declared<K>["relations"] & string) | LinkProperty<keyof Declared<K>["fields"]>;
/** Relations that can be joined to a kind, recursively. */
export type PathOf<K extends Kind> = PropertyOf<K> | `${PropertyOf<K>}.${string}`;

/** Returns the joins for `joinRecord`. */
export function joinsOf(kind: Kind, paths: readonly string[]): Joins {
  const { targets, owned } = relations[kind];
  const properties = new Map<string, string[]>();
  for (const path of [...paths, ...owned]) {
    const [property = "", ...rest] = path.split(".");
    properties.set(property, [...(properties.get(property) ?? []), ...(rest.length ? [rest.join(".")] : [])]);
  }
  return Object.fromEntries(
    [...properties].map(([property, inner]) => {
      const to = targets[property];
      if (!to) throw new Error(`A ${kind} has no relation "${property}"`);
      return [property, joinTo(to, inner)];
    }),
  );
}

/** Returns the joins for a single id. */
export function joinTo(kind: Kind, paths: readonly string[]): Joins[string] {
  const joins = joinsOf(kind, paths);
  return Object.keys(joins).length ? { kind, joins } : kind;
}
