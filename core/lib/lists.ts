export function toArray<T>(value: T | readonly T[] | null | undefined): T[] {
  if (Array.isArray(value)) return value;
  return value === undefined || value === null || value === "" ? [] : [value as T];
}

/** Returns the first element of a list, or a single value itself. */
export function firstOf<T>(value: readonly T[]): T | undefined;
export function firstOf<T>(value: T | readonly T[]): T | undefined;
export function firstOf(value: unknown) {
  return Array.isArray(value) ? value[0] : value;
}

/** Checks whether `target` contains all items. Without `exact`, parts of its elements match too. @public */
export const containsAll = (items: readonly string[], target: readonly string[], exact = true) =>
  items.every((item) => (exact ? target.includes(item) : target.some((element) => element.includes(item))));

/** Returns the unique elements of all lists in a record. @public */
export const flattenUniqueValues = <T>(lists: Record<string, readonly T[]>): T[] => [...new Set(Object.values(lists).flat() as T[])];

/** Returns a copy with a value or a list inserted. Without `grow`, the last element after the insertion is dropped. */
export const insertAt = <T>(list: readonly T[], index: number, value: T | readonly T[], grow = false): T[] => [
  ...list.slice(0, index),
  ...([value].flat() as T[]),
  ...list.slice(index, grow ? undefined : -1),
];

/** Compares by `ordering`. Entries without it come last. The replacement is finite, because `Infinity - Infinity` is not a number. */
export const byOrdering = (a: { ordering?: number }, b: { ordering?: number }) =>
  (a.ordering ?? Number.MAX_VALUE) - (b.ordering ?? Number.MAX_VALUE);

/** Returns the insertion index in an ascending list, before equal values. @public */
export const sortedInsertIndex = <T extends number | string>(list: readonly T[], value: T) =>
  list.filter((element) => element < value).length;
