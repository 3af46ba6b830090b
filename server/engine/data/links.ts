import type { LinksRelation, Relation } from "#common/record.ts";
import { quoted } from "./table.ts";

/** Returns table and columns of a link relation. Both sides of a relation share a table. */
export const linksOf = (kind: string, property: string, { kind: other, as }: LinksRelation) =>
  as === undefined
    ? { table: quoted(`${kind}.${property}`), from: "owner", to: "linked" }
    : { table: quoted(`${other}.${as}`), from: "linked", to: "owner" };

type LinksProperty<R> = { [M in keyof R]: R[M] extends LinksRelation ? M : never }[keyof R] & string;

/** Returns the links of a property as rows with `owner` and `linked`, for conditions and joins. */
export function linkRows<R extends Record<string, Relation>>(record: { kind: string; relations: R }, property: LinksProperty<R>): string {
  const { table, from, to } = linksOf(record.kind, property, record.relations[property] as LinksRelation);
  return from === "owner" ? table : `(SELECT ${from} AS owner, ${to} AS linked FROM ${table})`;
}
