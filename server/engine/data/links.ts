import type { LinksRelation } from "#common/record.ts";
import { quoted } from "./table.ts";

/** Where the links of a member lie, and which column is which side. Two members that mean the same links share a table. */
export const linksOf = (kind: string, member: string, { kind: other, as }: LinksRelation) =>
  as === undefined
    ? { table: quoted(`${kind}.${member}`), from: "owner", to: "linked" }
    : { table: quoted(`${other}.${as}`), from: "linked", to: "owner" };
