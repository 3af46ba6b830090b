import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Store } from "./data/store.ts";
import { quoted } from "./data/table.ts";

/** Renumbers the children of a record from 0, with one of them moved to a position or to the end. */
export function renumberSiblings(store: Store, { kind }: RecordDeclaration, parentId: Id | null, moved?: Id, index?: number): void {
  const table = quoted(kind);
  const siblings = store.all<{ id: Id }>(`SELECT id FROM ${table} WHERE parentId IS ? ORDER BY ordering, _row`, parentId);
  const ids = siblings.map(({ id }) => id).filter((id) => id !== moved);
  if (moved) ids.splice(index ?? ids.length, 0, moved);
  for (const [ordering, id] of ids.entries())
    store.run(`UPDATE ${table} SET ordering = ? WHERE id = ? AND ordering <> ?`, ordering, id, ordering);
}
