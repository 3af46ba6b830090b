import { isDeletedWithLinked, type RecordDeclaration } from "#common/record.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { quoted } from "./table.ts";

export type DeletedRows = {
  table: string;
  /** Condition for the rows that are deleted with the record whose id is bound to "?". */
  condition: string;
};
type Dependents = DeletedRows & { record: RecordDeclaration };

/** Returns the kinds of records that depend on this kind. */
export function dependentsOf(kinds: Kinds, kind: string): Dependents[] {
  return [...kinds.values()].flatMap(({ record, deletedWith }) => {
    const required = Object.entries(record.fields)
      .filter(([, field]) => field.type === "link" && field.kind === kind && isDeletedWithLinked(field))
      .map(([property]) => `${quoted(property)} = ?`);
    const conditions = deletedWith?.[kind] ? [...required, deletedWith[kind]] : required;
    return conditions.map((condition) => ({ record, table: quoted(record.kind), condition }));
  });
}

/** Returns the rows of `links` relations that are deleted with a record: its own, and those of other records that link to it. */
export function linkRowsOf(kinds: Kinds, kind: string): Record<"own" | "others", DeletedRows[]> {
  const rows: Record<"own" | "others", DeletedRows[]> = { own: [], others: [] };
  for (const { record } of kinds.values())
    for (const [property, relation] of Object.entries(record.relations)) {
      // The other side of a relation (`as`) uses the same table.
      if (relation.type !== "links" || relation.as !== undefined) continue;
      const { table, from, to } = linksOf(record.kind, property, relation);
      if (record.kind === kind) rows.own.push({ table, condition: `${from} = ?` });
      if (relation.kind === kind) rows.others.push({ table, condition: `${to} = ?` });
    }
  return rows;
}

/** Returns the links to this kind that are cleared when a record is deleted. */
export const clearableLinksTo = (kinds: Kinds, kind: string): { table: string; column: string }[] =>
  [...kinds.values()].flatMap(({ record }) =>
    Object.entries(record.fields).flatMap(([property, field]) => {
      const isClearable = field.type === "link" && field.kind === kind && !isDeletedWithLinked(field) && !field.guards;
      return isClearable ? [{ table: quoted(record.kind), column: quoted(property) }] : [];
    }),
  );
