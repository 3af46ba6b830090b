import type { Id, Records } from "#common/api.ts";
import { relations } from "./relations.ts";

type Deleted = { kind: string; ids: Id[] };

/** Returns the cached records that the service deletes together with a record. */
export function dependentsOf(records: Records, kind: string, id: Id): Deleted[] {
  const found: Deleted[] = [];
  const seen = new Set([id]);
  const waiting: Deleted[] = [{ kind, ids: [id] }];
  for (const gone of waiting)
    for (const [other, { goesWith }] of Object.entries(relations)) {
      const links = Object.keys(goesWith).filter((property) => goesWith[property] === gone.kind);
      if (links.length === 0) continue;
      const rows = Object.entries(records[other] ?? {}) as [Id, Record<string, unknown>][];
      const ids = rows.flatMap(([row, record]) =>
        !seen.has(row) && links.some((property) => gone.ids.includes(record[property] as Id)) ? [row] : [],
      );
      if (ids.length === 0) continue;
      ids.forEach((row) => seen.add(row));
      const along = { kind: other, ids };
      found.push(along);
      waiting.push(along);
    }
  return found;
}
