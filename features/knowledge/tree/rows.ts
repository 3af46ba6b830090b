import type { Id } from "#common/api.ts";
import { moveId } from "#kit/list/moves.ts";
import type { TreeRow } from "#kit/tree/rows.ts";

/** Returns the new order of the siblings when a row is dropped on another one, which may be on another level. */
export function reorderSiblings(rows: TreeRow<unknown>[], id: Id, overIndex: number): Id[] {
  const parents = new Map(rows.map((row) => [row.id, row.parent]));
  const order = moveId([...parents.keys()], id, rows[overIndex]?.id ?? id);
  return order.filter((other) => parents.get(other) === parents.get(id));
}
