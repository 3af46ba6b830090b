import type { Id } from "#common/api.ts";
import type { Store } from "../../engine/data/store.ts";

/** Numbers the articles below a parent from 0, with one of them at a new place or, without a place, at the end. */
export function arrange(store: Store, parentId: Id | null, moved?: Id, place?: number): void {
  const siblings = store.all<{ id: Id }>("SELECT id FROM knowledgeArticle WHERE parentId IS ? ORDER BY ordering, _row", parentId);
  const ids = siblings.map(({ id }) => id).filter((id) => id !== moved);
  if (moved) ids.splice(place ?? ids.length, 0, moved);
  for (const [ordering, id] of ids.entries())
    store.run("UPDATE knowledgeArticle SET ordering = ? WHERE id = ? AND ordering <> ?", ordering, id, ordering);
}
