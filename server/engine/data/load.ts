/*
 * Builds and runs the SELECT statements that fetch records by id. Both loaders share one query and
 * differ only in the extra condition that a kind can supply for the user; without one, the ids
 * alone decide. The selected columns include a subquery for each of the kind's counts. A separate
 * check applies the same condition to one record for many people and remembers the answers.
 */
import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { contextOf, type Context } from "../context.ts";
import type { Person } from "../person.ts";
import type { Sql } from "./database.ts";
import type { Kind } from "./kind.ts";
import { linksOf } from "./links.ts";
import type { Store } from "./store.ts";
import { quoted, tableOf, type Row, type Stored } from "./table.ts";

/** Loads records by id, in no particular order, without checking permissions. */
export const load = <D extends RecordDeclaration>(context: Context, kind: Kind<D>, ids: Id[]): Stored<D>[] => read(context, kind, ids);

/** Loads the records that the user can see. */
export const loadVisible = <D extends RecordDeclaration>(context: Context, kind: Kind<D>, ids: Id[]): Stored<D>[] =>
  read(context, kind, ids, kind.visible?.(context));

/**
 * Returns a function that checks whether a person can see a record. For many people, such as all with open pages, it only sends one query
 * per group with the same permissions.
 */
export function visibleTo(store: Store, kind: Kind, id: Id): (person: Person) => boolean {
  const { name } = tableOf(kind.record);
  // Lives as long as the returned function, so a later change to the record does not alter an
  // answer already stored for the same condition.
  const results = new Map<string, boolean>();
  return (person) => {
    // A kind without a condition falls back to "true", so the query then only tests that the
    // record exists.
    const { sql, values } = kind.visible?.(contextOf(store, person)) ?? { sql: "true", values: [] };
    const key = JSON.stringify([sql, values]);
    let isVisible = results.get(key);
    if (isVisible === undefined) {
      isVisible = store.first(`SELECT 1 FROM ${name} WHERE ${name}.id = ? AND (${sql})`, id, ...values) !== undefined;
      results.set(key, isVisible);
    }
    return isVisible;
  };
}

function read<D extends RecordDeclaration>(context: Context, kind: Kind<D>, ids: Id[], limit?: Sql): Stored<D>[] {
  // Without ids, no query is sent.
  if (ids.length === 0) return [];
  const { record } = context.store.kinds.fullKind(kind);
  const { name, toRecord } = tableOf(record);
  const columns = columnsOf(kind, context);
  // Values are bound by position: those of the counts come first, then all ids as a single JSON
  // array, then those of the condition.
  return context.store
    .all<Row>(
      `SELECT ${columns.sql} FROM ${name} WHERE ${name}.id IN (SELECT value FROM json_each(?))${limit ? ` AND (${limit.sql})` : ""}`,
      ...columns.values,
      JSON.stringify(ids),
      ...(limit?.values ?? []),
    )
    .map(toRecord);
}

/** Returns the columns of a SELECT for a record's properties and counts. */
export function columnsOf(kind: Kind, context: Context): Sql {
  const { record, counts = {} } = context.store.kinds.fullKind(kind);
  const columns = [tableOf(record).select];
  const values: Sql["values"] = [];
  for (const [property, count] of Object.entries(counts)) {
    const { of, where, distinct } = typeof count === "string" ? { of: count } : count;
    const relation = record.relations[of]!;
    const condition = where?.(context);
    const id = `${quoted(record.kind)}.id`;
    let relatedRows: string;
    if (relation.type === "links") {
      const { table, from, to } = linksOf(record.kind, of, relation);
      // Link rows can be counted alone; the related table is joined only when a condition has to
      // read it.
      const joined = condition ? ` JOIN ${quoted(relation.kind)} AS counted ON counted.id = links.${to}` : "";
      relatedRows = `${table} AS links${joined} WHERE links.${from} = ${id}`;
    } else relatedRows = `${quoted(relation.kind)} AS counted WHERE counted.${quoted(relation.by)} = ${id}`;
    const expression = distinct ? `DISTINCT counted.${quoted(distinct)}` : "*";
    // The parentheses keep an OR inside the condition from counting rows of other records.
    const andCondition = condition ? ` AND (${condition.sql})` : "";
    columns.push(`(SELECT count(${expression}) FROM ${relatedRows}${andCondition}) AS ${quoted(property)}`);
    // Added in the same order as the subqueries, so that each placeholder gets its own value.
    values.push(...(condition?.values ?? []));
  }
  return { sql: columns.join(", "), values };
}
