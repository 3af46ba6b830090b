import type { SortableListMove, SortableRecord } from "./SortableList.tsx";

/** Sorts records by a list of ids. Records whose id is missing there are placed at the end. */
export function sortByIds<T extends { id: string }>(list: T[], order?: string[]): T[] {
  if (!order) return list;
  const indexes = new Map(order.map((id, index) => [id, index]));
  const indexOf = ({ id }: T) => indexes.get(id) ?? order.length;
  return list.toSorted((a, b) => indexOf(a) - indexOf(b));
}

/** Moves an id to the position of `overId`. */
export function moveId(order: string[], id: string, overId: string): string[] {
  const [from, to] = [order.indexOf(id), order.indexOf(overId)];
  if (from < 0 || to < 0 || from === to) return order;
  const otherIds = order.toSpliced(from, 1);
  return otherIds.toSpliced(to, 0, id);
}

/** Returns the result of dropping a row at an index, or undefined if it has not moved. */
export function describeMove<T extends SortableRecord>(list: T[], id: string, overIndex: number): SortableListMove | undefined {
  const activeIndex = list.findIndex((record) => record.id === id);
  const [active, over] = [list[activeIndex], list[overIndex]];
  if (!active || !over || active === over) return undefined;
  return { id, name: active.name ?? "", activeIndex, overIndex, overId: over.id, ordering: over.ordering ?? 0 };
}
