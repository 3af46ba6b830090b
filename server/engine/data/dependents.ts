import { isDeletedWithLinked, type RecordDeclaration } from "#common/record.ts";
import type { Kinds } from "./kinds.ts";
import { quoted } from "./table.ts";

type Dependents = {
  record: RecordDeclaration;
  /** Condition for the records that are deleted with the record whose id is bound to "?". */
  condition: string;
};

/** Returns the kinds of records that depend on this kind. */
export function dependentsOf(kinds: Kinds, kind: string): Dependents[] {
  return [...kinds.values()].flatMap(({ record, deletedWith }) => {
    const required = Object.entries(record.fields)
      .filter(([, field]) => field.type === "link" && field.kind === kind && isDeletedWithLinked(field))
      .map(([property]) => `${quoted(property)} = ?`);
    const conditions = deletedWith?.[kind] ? [...required, deletedWith[kind]] : required;
    return conditions.map((condition) => ({ record, condition }));
  });
}
