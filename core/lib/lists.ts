export function toArray<T>(value: T | readonly T[] | null | undefined): T[] {
  if (Array.isArray(value)) return value;
  return value === undefined || value === null || value === "" ? [] : [value as T];
}

/** A list's first element; a single value is its own. */
export function firstOf<T>(value: readonly T[]): T | undefined;
export function firstOf<T>(value: T | readonly T[]): T | undefined;
export function firstOf(value: unknown) {
  return Array.isArray(value) ? value[0] : value;
}

/** Whether the target has every item; without `exact` it is enough that an item occurs inside an element. */
export const containsAll = (items: readonly string[], target: readonly string[], exact = true) =>
  items.every((item) => (exact ? target.includes(item) : target.some((element) => element.includes(item))));

/** All elements of all lists that a record holds, each once. */
export const flattenUniqueValues = <T>(lists: Record<string, readonly T[]>): T[] => [...new Set(Object.values(lists).flat() as T[])];

/** Puts a value, or the elements of a list, into a copy. Without `grow` the last element makes room for it. */
export const insertAt = <T>(list: readonly T[], index: number, value: T | readonly T[], grow = false): T[] => [
  ...list.slice(0, index),
  ...([value].flat() as T[]),
  ...list.slice(index, grow ? undefined : -1),
];

/** Where a value belongs in ascending order; before those that equal it. */
export const sortedInsertIndex = <T extends number | string>(list: readonly T[], value: T) =>
  list.filter((element) => element < value).length;
