/** Returns the list in an unpredictable order. */
export function shuffled<T>(list: readonly T[]): T[] {
  const draws = crypto.getRandomValues(new Uint32Array(list.length));
  return list
    .map((entry, place) => ({ entry, draw: draws[place]! }))
    .toSorted((a, b) => a.draw - b.draw)
    .map(({ entry }) => entry);
}
