import type { Id } from "#common/api.ts";
import type { Person } from "../person.ts";
import type { Kind } from "./kind.ts";
import type { Store } from "./store.ts";
import { quoted, tableOf, type Row } from "./table.ts";
import { linkTable } from "./unlink.ts";

/** A record with its own members and its counts. */
export type Stored = Row & { id: Id };

/** Records by their ids, in no order. With a user named, only those of which this user may know. */
export function load(store: Store, kind: Kind, ids: Id[], person?: Person): Stored[] {
  if (ids.length === 0) return [];
  const { name, toRecord } = tableOf(kind.record);
  const limit = person && kind.visible?.(person);
  return store
    .all<Row>(
      `SELECT ${columnsOf(kind)} FROM ${name} WHERE ${name}.id IN (SELECT value FROM json_each(?))${limit ? ` AND (${limit.sql})` : ""}`,
      JSON.stringify(ids),
      ...(limit?.values ?? []),
    )
    .map(toRecord);
}

/** A record's own members and its counts, as they stand between SELECT and FROM. */
export function columnsOf({ record, counts = {} }: Kind): string {
  const counted = Object.entries(counts).map(([member, name]) => {
    const relation = record.relations[name]!;
    const [table, by] = relation.type === "links" ? [linkTable(record.kind, relation.kind), record.kind] : [relation.kind, relation.by];
    return `(SELECT count(*) FROM ${quoted(table)} WHERE ${quoted(table)}.${quoted(by)} = ${quoted(record.kind)}.id) AS ${quoted(member)}`;
  });
  return [tableOf(record).select, ...counted].join(", ");
}
