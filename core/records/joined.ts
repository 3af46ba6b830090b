import type { RecordOf, Relation } from "#common/record.ts";
import { records, type Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";

// A record lies in the caches with the ids of others. Screens name those that they want in place of the ids: "users",
// "children.gender". What stands behind each name follows from the records' declarations, for the program and the compiler.

type Declared<K extends Kind> = (typeof records)[K];
type KindOf<M> = M extends { kind: infer To extends Kind } ? To : never;
type Member<Members, M extends string> = M extends keyof Members ? KindOf<Members[M]> : never;
/** The kind behind a member that names one record, and behind one that names several. */
type One<K extends Kind, M extends string> = Member<Declared<K>["fields"], `${M}Id`>;
type Many<K extends Kind, M extends string> = Member<Declared<K>["relations"], M>;

type Head<P extends string> = P extends `${infer First}.${string}` ? First : P;
type Tail<P extends string, H extends string> = P extends `${H}.${infer Rest}` ? Rest : never;

/** Rows that belong to a record come along with it, and so they are always joined. */
type Owned<K extends Kind> = Declared<K>["relations"] extends infer R
  ? { [M in keyof R]: R[M] extends { type: "owned" } ? M : never }[keyof R] & string
  : never;

/** People are shown by one name, as the company writes names. */
type Shown<K extends Kind> = K extends "user" ? RecordOf<Declared<K>> & { name: string; readonly?: boolean } : RecordOf<Declared<K>>;

type Joined<K extends Kind, P extends string> = [P] extends [never]
  ? Shown<K>
  : Omit<Shown<K>, Head<P>> & {
      [H in Head<P>]?: [One<K, H>] extends [never] ? RecordWith<Many<K, H>, Tail<P, H>>[] | null : RecordWith<One<K, H>, Tail<P, H>> | null;
    };

/** A record as screens show it: `RecordWith<"location", "users" | "holidays.days">`. */
export type RecordWith<K extends Kind, P extends string = never> = Joined<K, P | Owned<K>>;

type LinkMember<F> = F extends `${infer M}Id` ? M : never;
type MemberOf<K extends Kind> = (keyof Declared<K>["relations"] & string) | LinkMember<keyof Declared<K>["fields"]>;
/** What may be joined to a record of a kind, and from there on. */
export type PathOf<K extends Kind> = MemberOf<K> | `${MemberOf<K>}.${string}`;

function kindBehind(kind: Kind, member: string) {
  const { fields, relations }: { fields: object; relations: Record<string, Relation> } = records[kind];
  const to = relations[member] ?? (fields as Record<string, { kind?: string }>)[`${member}Id`];
  if (!to?.kind) throw new Error(`A ${kind} has no relation "${member}"`);
  return to.kind as Kind;
}

/** What `joinRecord` puts in place of ids. */
export function joinsOf(kind: Kind, paths: readonly string[]): Joins {
  const relations: Record<string, Relation> = records[kind].relations;
  const owned = Object.keys(relations).filter((member) => relations[member]!.type === "owned");
  const members = new Map<string, string[]>();
  for (const path of [...paths, ...owned]) {
    const [member = "", ...rest] = path.split(".");
    members.set(member, [...(members.get(member) ?? []), ...(rest.length ? [rest.join(".")] : [])]);
  }
  return Object.fromEntries(
    [...members].map(([member, inner]) => {
      const to = kindBehind(kind, member);
      const joins = joinsOf(to, inner);
      return [member, Object.keys(joins).length ? { kind: to, joins } : to];
    }),
  );
}
