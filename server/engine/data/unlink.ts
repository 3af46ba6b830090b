import { isDeletedWithLinked } from "#common/record.ts";
import { dependentsOf } from "./dependents.ts";
import { fieldsOf } from "./files.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import type { Store } from "./store.ts";
import { quoted } from "./table.ts";

type UnlinkStep = (store: Store, id: string) => void;
const cached = new WeakMap<Kinds, Map<string, UnlinkStep[]>>();

/** Deletes records that depend on a record, and clears all other links to it, except those that restrict access (`guards`). */
export function unlink(store: Store, kind: string, id: string): void {
  let byKind = cached.get(store.kinds);
  if (!byKind) cached.set(store.kinds, (byKind = new Map()));
  // Cached per kind, since thousands of records can be deleted at once.
  if (!byKind.has(kind)) byKind.set(kind, unlinkStepsOf(store.kinds, kind));
  for (const run of byKind.get(kind)!) run(store, id);
}

function unlinkStepsOf(kinds: Kinds, kind: string): UnlinkStep[] {
  const preparations = [...kinds.values()].flatMap(({ beforeDeletionOf }) => beforeDeletionOf?.[kind] ?? []);
  const files = fieldsOf(kinds.get(kind)!).map(({ filesOfRecord }): UnlinkStep => {
    return (store, id) => void store.run(`UPDATE file SET wasInDeletedRecord = true WHERE id IN (${filesOfRecord})`, id);
  });
  const deletions = dependentsOf(kinds, kind).map(({ record, condition }): UnlinkStep => (store, id) => {
    for (const row of store.all<{ id: string }>(`SELECT id FROM ${quoted(record.kind)} WHERE ${condition}`, id))
      store.removeInTransaction(record, row.id);
  });
  const cleanups: UnlinkStep[] = [];
  for (const { record } of kinds.values()) {
    const table = quoted(record.kind);
    for (const [property, field] of Object.entries(record.fields)) {
      if (field.type !== "link" || field.kind !== kind || isDeletedWithLinked(field) || field.guards) continue;
      const link = quoted(property);
      cleanups.push((store, id) => void store.run(`UPDATE ${table} SET ${link} = NULL WHERE ${link} = ?`, id));
    }
    for (const [property, relation] of Object.entries(record.relations)) {
      if (relation.type !== "links") continue;
      const links = linksOf(record.kind, property, relation);
      if (record.kind === kind) cleanups.push((store, id) => void store.run(`DELETE FROM ${links.table} WHERE ${links.from} = ?`, id));
      if (relation.kind === kind) cleanups.push((store, id) => void store.run(`DELETE FROM ${links.table} WHERE ${links.to} = ?`, id));
    }
  }
  // Links are cleared last, because the other steps may still read them.
  return [...preparations, ...files, ...deletions, ...cleanups];
}
