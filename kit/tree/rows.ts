import type { Id } from "#common/api.ts";

/** Stands for the parent of what has none. */
export const top = "null";

export type TreeRow<T> = { id: Id; parent: Id; depth: number; record: T };

type Tree<T> = {
  /** The records below each parent, in their order. */
  levels: Record<Id, Id[]>;
  expanded: Id[];
  records: Record<Id, T>;
  exclude?: Id[];
};

/** The unfolded part of a tree, row by row. Without a record go all below it. */
export function rowsOf<T>(tree: Tree<T>, parent = top, depth = 0): TreeRow<T>[] {
  const { levels, expanded, records, exclude = [] } = tree;
  return (levels[parent] ?? []).flatMap((id) => {
    const record = records[id];
    if (!record || exclude.includes(id)) return [];
    return [{ id, parent, depth, record }, ...(expanded.includes(id) ? rowsOf(tree, id, depth + 1) : [])];
  });
}
