import type { Id } from "#common/api.ts";
import { moveId } from "#kit/list/moves.ts";
import { rootKey, type TreeRow } from "#kit/tree/rows.ts";

/** Indentation of each level of the tree, in pixels. */
export const indentation = 15;

type Row = Pick<TreeRow<unknown>, "id" | "parent" | "depth">;

/**
 * Returns the level and the parent that a dragged row would get. The row can be at most one level deeper than the previous row, and must be
 * at least as deep as the next one.
 */
export function getProjection(rows: readonly Row[], activeId: Id, overId: Id, dragOffset: number, indentationWidth = indentation) {
  const byId = new Map(rows.map((row) => [row.id, row]));
  const moved = moveId([...byId.keys()], activeId, overId).map((id) => byId.get(id)!);
  const index = moved.findIndex(({ id }) => id === activeId);
  const [previous, next] = [moved[index - 1], moved[index + 1]];
  const maxDepth = previous ? previous.depth + 1 : 0;
  const minDepth = next?.depth ?? 0;
  const targetDepth = byId.get(activeId)!.depth + Math.round(dragOffset / indentationWidth);
  const depth = Math.min(maxDepth, Math.max(minDepth, targetDepth));
  return { depth, maxDepth, minDepth, parentId: parentAt(depth, moved.slice(0, index)) };
}

/** Returns the parent of a row that is inserted after the rows `above`, at the level `depth`. */
function parentAt(depth: number, above: Row[]): Id | null {
  const previous = above.at(-1);
  if (depth === 0 || !previous) return null;
  if (depth > previous.depth) return previous.id;
  const parent = above.findLast((row) => row.depth === depth)?.parent ?? rootKey;
  return parent === rootKey ? null : parent;
}

type Entry = { id: Id; parentId: Id | null };

/** Returns all collections in their order after a drop, and the position of the moved one among its new siblings. */
export function dropInto<E extends Entry>(all: readonly E[], id: Id, overId: Id, parentId: Id | null) {
  const byId = new Map(all.map((entry) => [entry.id, entry]));
  const order = moveId([...byId.keys()], id, overId).map((other) => (other === id ? { ...byId.get(id)!, parentId } : byId.get(other)!));
  return { order, ordering: order.filter((entry) => entry.parentId === parentId).findIndex((entry) => entry.id === id) };
}
