import type { Id } from "#common/api.ts";
import { moveId } from "#kit/list/moves.ts";
import { top, type TreeRow } from "#kit/tree/rows.ts";

/** By how many pixels each level of the tree stands further in. */
export const indentation = 15;

type Row = Pick<TreeRow<unknown>, "id" | "parent" | "depth">;

/**
 * Where a row would come to lie that is held in the place of another one and was moved aside by so many pixels: at most one
 * level below the row above it, and no further out than the row beneath.
 */
export function getProjection(rows: readonly Row[], activeId: Id, overId: Id, dragOffset: number, indentationWidth = indentation) {
  const byId = new Map(rows.map((row) => [row.id, row]));
  const moved = moveId([...byId.keys()], activeId, overId).map((id) => byId.get(id)!);
  const place = moved.findIndex(({ id }) => id === activeId);
  const [previous, next] = [moved[place - 1], moved[place + 1]];
  const maxDepth = previous ? previous.depth + 1 : 0;
  const minDepth = next?.depth ?? 0;
  const wanted = byId.get(activeId)!.depth + Math.round(dragOffset / indentationWidth);
  const depth = wanted >= maxDepth ? maxDepth : Math.max(wanted, minDepth);
  return { depth, maxDepth, minDepth, parentId: parentAt(depth, moved.slice(0, place)) };
}

/** The parent of what comes at a depth below these rows. */
function parentAt(depth: number, above: Row[]): Id | null {
  const previous = above.at(-1);
  if (depth === 0 || !previous) return null;
  if (depth > previous.depth) return previous.id;
  const parent = above.findLast((row) => row.depth === depth)?.parent ?? top;
  return parent === top ? null : parent;
}

type Entry = { id: Id; parentId: Id | null };

/** The tree after a drop, all rows in their order, with the place of the moved one among those that have its parent now. */
export function dropInto<E extends Entry>(all: readonly E[], id: Id, overId: Id, parentId: Id | null) {
  const byId = new Map(all.map((entry) => [entry.id, entry]));
  const order = moveId([...byId.keys()], id, overId).map((other) => (other === id ? { ...byId.get(id)!, parentId } : byId.get(other)!));
  return { order, ordering: order.filter((entry) => entry.parentId === parentId).findIndex((entry) => entry.id === id) };
}
