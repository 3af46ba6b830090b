import { clearableLinksTo, dependentsOf, linkRowsOf } from "./dependents.ts";
import { fieldsOf } from "./files.ts";
import type { Kinds } from "./kinds.ts";
import type { Store } from "./store.ts";

/** Number of rows that a transaction can still delete or change. */
export type RowLimit = { left: number };
type UnlinkStep = (store: Store, id: string, limit: RowLimit) => void;
type UnlinkSteps = {
  /** Run before the record is deleted. */
  preparations: ((store: Store, id: string) => void)[];
  steps: UnlinkStep[];
};
const cached = new WeakMap<Kinds, Map<string, UnlinkSteps>>();

export function prepareDeletion(store: Store, kind: string, id: string): void {
  for (const prepare of stepsOf(store.kinds, kind).preparations) prepare(store, id);
}

/**
 * Deletes records that depend on a record, and clears all other links to it, except those that restrict access (`guards`). Returns false if
 * it has reached the limit, and has to be called again.
 */
export function unlink(store: Store, kind: string, id: string, limit: RowLimit): boolean {
  for (const step of stepsOf(store.kinds, kind).steps) {
    step(store, id, limit);
    if (limit.left <= 0) return false;
  }
  return true;
}

function stepsOf(kinds: Kinds, kind: string): UnlinkSteps {
  let byKind = cached.get(kinds);
  if (!byKind) cached.set(kinds, (byKind = new Map()));
  // Cached per kind, since thousands of records can be deleted at once.
  if (!byKind.has(kind)) byKind.set(kind, createSteps(kinds, kind));
  return byKind.get(kind)!;
}

function createSteps(kinds: Kinds, kind: string): UnlinkSteps {
  const preparations = [...kinds.values()].flatMap(({ beforeDeletionOf }) => beforeDeletionOf?.[kind] ?? []);
  const files = fieldsOf(kinds.get(kind)!).map(({ filesOfRecord }) => {
    return (store: Store, id: string) => void store.run(`UPDATE file SET wasInDeletedRecord = true WHERE id IN (${filesOfRecord})`, id);
  });
  const deletions = dependentsOf(kinds, kind).map(({ record, table, condition }): UnlinkStep => {
    const deleteRows = writeRows(`DELETE FROM ${table}`, table, condition);
    // With the schema "main", the query also returns rows that unfinished deletions hide.
    const select = `SELECT id FROM main.${table} WHERE ${condition} LIMIT ?`;
    return (store, id, limit) => {
      const own = stepsOf(kinds, record.kind);
      if (own.preparations.length + own.steps.length === 0) return deleteRows(store, id, limit);
      for (const row of store.all<{ id: string }>(select, id, limit.left))
        if (limit.left > 0) store.removeInTransaction(record, row.id, limit);
    };
  });
  const cleanups = clearableLinksTo(kinds, kind).map(({ table, column }) =>
    writeRows(`UPDATE ${table} SET ${column} = NULL`, table, `${column} = ?`),
  );
  const links = linkRowsOf(kinds, kind);
  // Triggers read the record when its own links are deleted, so it must still exist.
  const ownLinks = links.own.map(({ table, condition }) => {
    return (store: Store, id: string) => void store.run(`DELETE FROM ${table} WHERE ${condition}`, id);
  });
  const otherLinks = links.others.map(({ table, condition }) => writeRows(`DELETE FROM ${table}`, table, condition));
  return { preparations: [...preparations, ...files, ...ownLinks], steps: [...deletions, ...cleanups, ...otherLinks] };
}

/** Returns a step that deletes or updates the matching rows. */
function writeRows(write: string, table: string, condition: string): UnlinkStep {
  const sql = `${write} WHERE _row IN (SELECT _row FROM ${table} WHERE ${condition} LIMIT ?)`;
  return (store, id, limit) => {
    limit.left -= store.run(sql, id, limit.left);
  };
}
