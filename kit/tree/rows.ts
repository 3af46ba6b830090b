import type { Id } from "#common/api.ts";

/** Parent key of top-level records. */
export const rootKey = "null";

export type TreeRow<T> = { id: Id; parent: Id; depth: number; record: T };

type Tree<T> = {
  /** Ids of child records by parent, in order. */
  levels: Record<Id, Id[]>;
  expanded: Id[];
  records: Record<Id, T>;
  exclude?: Id[];
};

/** Returns the visible rows of a tree. Children of missing records are omitted. */
export function rowsOf<T>(tree: Tree<T>, parent = rootKey, depth = 0): TreeRow<T>[] {
  const { levels, expanded, records, exclude = [] } = tree;
  return (levels[parent] ?? []).flatMap((id) => {
    const record = records[id];
    if (!record || exclude.includes(id)) return [];
    return [{ id, parent, depth, record }, ...(expanded.includes(id) ? rowsOf(tree, id, depth + 1) : [])];
  });
}
