import { isDeletedWithLinked, type RecordDeclaration } from "#common/record.ts";
import type { Sql } from "./database.ts";
import { createDefaultRecords } from "./defaultRecords.ts";
import { linksOf } from "./links.ts";
import { emptySearch } from "./search.ts";
import type { Store } from "./store.ts";
import { quoted } from "./table.ts";

/** Returns the kinds of rows that belong to a record. */
export const ownedKinds = (store: Store) =>
  new Set(
    [...store.kinds.values()].flatMap(({ record }) =>
      Object.values(record.relations).flatMap((relation) => (relation.type === "owned" ? [relation.kind] : [])),
    ),
  );

/** Planned duration of a step, in milliseconds. */
const stepTime = 20;
/** Maximum number of rows in a step. */
const maxRows = 100;

/** Deletes all matching rows in steps, and returns whether there were any. */
async function deleteInSteps(store: Store, table: string, { sql, values }: Sql, pause: () => Promise<void>): Promise<boolean> {
  let [size, total] = [20, 0];
  while (true) {
    const startedAt = performance.now();
    const deletedCount = store.run(`DELETE FROM ${table} WHERE _row IN (SELECT _row FROM ${table} WHERE ${sql} LIMIT ?)`, ...values, size);
    total += deletedCount;
    if (deletedCount < size) return total > 0;
    // Approaches the number of rows for which a step takes the planned time.
    const duration = performance.now() - startedAt;
    size = Math.min(Math.ceil(size * Math.min(stepTime / duration, 2)), maxRows);
    await pause();
  }
}

/** Empties the tables of which nothing is kept. Without triggers, SQLite does this at once instead of deleting each row. */
async function emptyTables(store: Store, kept: Record<string, Sql>, pause: () => Promise<void>): Promise<void> {
  const records = [...store.kinds.values()].map((kind) => kind.record);
  const isOwnedBy = (kind: string, { relations }: RecordDeclaration) =>
    Object.values(relations).some((relation) => relation.type === "owned" && relation.kind === kind);
  const isEmptied = (kind: string): boolean => !kept[kind] && records.every((owner) => !isOwnedBy(kind, owner) || isEmptied(owner.kind));

  const triggers = store.all<{ name: string; sql: string }>(
    "SELECT name, sql FROM sqlite_schema WHERE type = 'trigger' AND sql LIKE '%AFTER DELETE%'",
  );
  for (const { name } of triggers) store.exec(`DROP TRIGGER ${quoted(name)}`);
  for (const record of records) {
    const links = Object.entries(record.relations).flatMap(([property, relation]) => {
      const isUnused = relation.type === "links" && (isEmptied(record.kind) || isEmptied(relation.kind));
      return isUnused ? [linksOf(record.kind, property, relation).table] : [];
    });
    if (isEmptied(record.kind)) emptySearch(store, record);
    for (const table of isEmptied(record.kind) ? [quoted(record.kind), ...links] : links) {
      store.run(`DELETE FROM ${table}`);
      await pause();
    }
  }
  for (const { sql } of triggers) store.exec(sql);
}

/** Deletes most rows in steps that let other requests run. Call `emptyStore` afterwards, which then only takes a moment. */
export async function emptyInSteps(store: Store, kept: Record<string, Sql>, pause: () => Promise<void>): Promise<void> {
  await emptyTables(store, kept, pause);
  const records = [...store.kinds.values()].map((kind) => kind.record);
  const owned = ownedKinds(store);
  for (const { kind } of records) {
    const { sql, values } = kept[kind] ?? { sql: "false", values: [] };
    if (!owned.has(kind)) await deleteInSteps(store, quoted(kind), { sql: `(${sql}) IS NOT TRUE`, values }, pause);
  }
  // Deletes records whose required link is broken, until no deletion breaks further links.
  let hasMore = true;
  while (hasMore) {
    hasMore = false;
    for (const { kind, fields } of records)
      for (const [property, field] of Object.entries(fields))
        if (field.type === "link" && isDeletedWithLinked(field))
          hasMore = (await deleteInSteps(store, quoted(kind), { sql: isDangling(property, field.kind), values: [] }, pause)) || hasMore;
  }
  for (const { kind, relations } of records)
    for (const [property, relation] of Object.entries(relations)) {
      if (relation.type !== "links") continue;
      const { table, from, to } = linksOf(kind, property, relation);
      await deleteInSteps(store, table, { sql: `${isDangling(from, kind)} OR ${isDangling(to, relation.kind)}`, values: [] }, pause);
    }
}

const isDangling = (property: string, kind: string) => `${quoted(property)} NOT IN (SELECT id FROM ${quoted(kind)})`;

/**
 * Deletes all records except those that match the conditions in `kept`. Owned rows are deleted with their record, and links to deleted
 * records are removed. Default records are created again.
 */
export function emptyStore(store: Store, kept: Record<string, Sql>): void {
  const records = [...store.kinds.values()].map((kind) => kind.record);
  const relations = records.flatMap((record) =>
    Object.entries(record.relations).map(([property, relation]) => ({ record, property, relation })),
  );
  const owned = ownedKinds(store);
  for (const { kind } of records) {
    if (owned.has(kind)) continue;
    const { sql, values } = kept[kind] ?? { sql: "false", values: [] };
    store.run(`DELETE FROM ${quoted(kind)} WHERE (${sql}) IS NOT TRUE`, ...values);
  }

  const links = records.flatMap(({ kind, fields }) =>
    Object.entries(fields).flatMap(([property, field]) => (field.type === "link" ? [{ kind, property, field }] : [])),
  );
  // Deletes records whose required link is broken, until no deletion breaks further links.
  let hasMore = true;
  while (hasMore) {
    hasMore = false;
    for (const { kind, property, field } of links)
      if (isDeletedWithLinked(field) && store.run(`DELETE FROM ${quoted(kind)} WHERE ${isDangling(property, field.kind)}`) > 0)
        hasMore = true;
  }
  for (const { kind, property, field } of links)
    if (!isDeletedWithLinked(field))
      store.run(`UPDATE ${quoted(kind)} SET ${quoted(property)} = NULL WHERE ${isDangling(property, field.kind)}`);
  for (const { record, property, relation } of relations) {
    if (relation.type !== "links") continue;
    const { table, from, to } = linksOf(record.kind, property, relation);
    store.run(`DELETE FROM ${table} WHERE ${isDangling(from, record.kind)} OR ${isDangling(to, relation.kind)}`);
  }
  createDefaultRecords(store);
}
