/** Returns the list in an unpredictable order. */
export function shuffled<T>(list: readonly T[]): T[] {
  const sortKeys = crypto.getRandomValues(new Uint32Array(list.length));
  return list
    .map((entry, index) => ({ entry, sortKey: sortKeys[index]! }))
    .toSorted((a, b) => a.sortKey - b.sortKey)
    .map(({ entry }) => entry);
}
