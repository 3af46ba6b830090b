/**
 * Inserts elements behind those that they name, which can be new ones too. Of several behind the same element, the last one is next to it.
 */
export function insertAfter<T>(
  list: readonly T[],
  others: readonly (readonly [after: string, one: T])[],
  namesOf: (one: T) => readonly (string | undefined)[],
): T[] {
  const all = [...list];
  let waiting = others;
  while (waiting.length) {
    const left = waiting.filter(([after, one]) => {
      const place = all.findIndex((known) => namesOf(known).includes(after));
      if (place >= 0) all.splice(place + 1, 0, one);
      return place < 0;
    });
    if (left.length === waiting.length) {
      const known = all.flatMap(namesOf).filter(Boolean).join(", ");
      throw new Error(
        left.map(([after, one]) => `"${namesOf(one)[0]}" cannot be placed after "${after}", which does not exist`).join("; ") +
          `. Known names: ${known}`,
      );
    }
    waiting = left;
  }
  return all;
}
