import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { moveId } from "#kit/list/moves.ts";

export type TreeRow = { id: Id; parent: Id; depth: number; article: KnowledgeArticle };

type Tree = { levels: Record<Id, Id[]>; expanded: Id[]; articles: Record<Id, KnowledgeArticle>; exclude?: Id[] };

/** The unfolded part of the tree, row by row. Without an article go all below it. */
export function rowsOf({ levels, expanded, articles, exclude = [] }: Tree, parent: Id, depth = 0): TreeRow[] {
  const tree = { levels, expanded, articles, exclude };
  return (levels[parent] ?? []).flatMap((id) => {
    const article = articles[id];
    if (!article || exclude.includes(id)) return [];
    return [{ id, parent, depth, article }, ...(expanded.includes(id) ? rowsOf(tree, id, depth + 1) : [])];
  });
}

/** The new order of its siblings when a row is dropped in the place of another one, wherever that stands. */
export function siblingsAfter(rows: TreeRow[], id: Id, overIndex: number): Id[] {
  const parents = new Map(rows.map((row) => [row.id, row.parent]));
  const order = moveId([...parents.keys()], id, rows[overIndex]?.id ?? id);
  return order.filter((other) => parents.get(other) === parents.get(id));
}
