/*
 * Walks the declared relations breadth-first from one record, looking only at cached records.
 */
import type { Id, Records } from "#common/api.ts";
import { relations } from "./relations.ts";

/**
 * A kind can occur in several entries if its records are found at different steps.
 */
type Deleted = { kind: string; ids: Id[] };

/** Returns the cached records that the service deletes together with a record. */
export function dependentsOf(records: Records, kind: string, id: Id): Deleted[] {
  const deletedIds = new Set([id]);
  /** Grows during the loop, so that dependents of dependents are found too. */
  const queue: Deleted[] = [{ kind, ids: [id] }];
  for (const deleted of queue)
    for (const [dependentKind, { links, deletedWith }] of Object.entries(relations)) {
      // For a deleted user, a deleting link `user` gives the property "userId".
      const linkProperties = deletedWith.filter((link) => links[link] === deleted.kind).map((link) => `${link}Id`);
      if (linkProperties.length === 0) continue;
      const cachedRecords = Object.entries(records[dependentKind] ?? {}) as [Id, Record<string, unknown>][];
      // Skipping ids that were already found keeps records that link to each other from being
      // queued endlessly.
      const dependents = cachedRecords
        .filter(([dependentId]) => !deletedIds.has(dependentId))
        .filter(([, record]) => linkProperties.some((property) => deleted.ids.includes(record[property] as Id)));
      if (dependents.length === 0) continue;
      const ids = dependents.map(([dependentId]) => dependentId);
      ids.forEach((dependentId) => deletedIds.add(dependentId));
      queue.push({ kind: dependentKind, ids });
    }
  // The first entry is the record itself, not a dependent.
  return queue.slice(1);
}
