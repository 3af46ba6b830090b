import type { Id, Records } from "#common/api.ts";
import { relations } from "./relations.ts";

type Deleted = { kind: string; ids: Id[] };

/** Returns the cached records that the service deletes together with a record. */
export function dependentsOf(records: Records, kind: string, id: Id): Deleted[] {
  const found: Deleted[] = [];
  const seen = new Set([id]);
  const queue: Deleted[] = [{ kind, ids: [id] }];
  for (const deleted of queue)
    for (const [other, { deletedWith }] of Object.entries(relations)) {
      const links = Object.keys(deletedWith).filter((property) => deletedWith[property] === deleted.kind);
      if (links.length === 0) continue;
      const rows = Object.entries(records[other] ?? {}) as [Id, Record<string, unknown>][];
      const ids = rows.flatMap(([row, record]) =>
        !seen.has(row) && links.some((property) => deleted.ids.includes(record[property] as Id)) ? [row] : [],
      );
      if (ids.length === 0) continue;
      ids.forEach((row) => seen.add(row));
      const dependents = { kind: other, ids };
      found.push(dependents);
      queue.push(dependents);
    }
  return found;
}
