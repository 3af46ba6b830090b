import type { SortableListMove, SortableRecord } from "./SortableList.tsx";

/** The records in the order of their ids; those that came since stand at the end. */
export function arrange<T extends { id: string }>(list: T[], order?: string[]): T[] {
  if (!order) return list;
  const places = new Map(order.map((id, index) => [id, index]));
  const placeOf = ({ id }: T) => places.get(id) ?? order.length;
  return list.toSorted((a, b) => placeOf(a) - placeOf(b));
}

/** Puts one id where another stands; those between make way. */
export function moveId(order: string[], id: string, overId: string): string[] {
  const [from, to] = [order.indexOf(id), order.indexOf(overId)];
  if (from < 0 || to < 0 || from === to) return order;
  const moved = order.toSpliced(from, 1);
  return moved.toSpliced(to, 0, id);
}

/** What a list tells of a row that was dropped where another record stands in it; nothing when that is itself. */
export function describeMove<T extends SortableRecord>(list: T[], id: string, overIndex: number): SortableListMove | undefined {
  const activeIndex = list.findIndex((record) => record.id === id);
  const [active, over] = [list[activeIndex], list[overIndex]];
  if (!active || !over || active === over) return undefined;
  return { id, name: active.name ?? "", activeIndex, overIndex, overId: over.id, ordering: over.ordering ?? 0 };
}
