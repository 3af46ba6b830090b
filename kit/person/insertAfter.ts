/**
 * Inserts elements after those that they name, which can be new ones too. Of several after the same element, the last one is next to it.
 */
export function insertAfter<T>(
  list: readonly T[],
  others: readonly (readonly [after: string, one: T])[],
  namesOf: (one: T) => readonly (string | undefined)[],
): T[] {
  const all = [...list];
  let pending = others;
  while (pending.length) {
    const remaining = pending.filter(([after, one]) => {
      const index = all.findIndex((existing) => namesOf(existing).includes(after));
      if (index >= 0) all.splice(index + 1, 0, one);
      return index < 0;
    });
    if (remaining.length === pending.length) {
      const names = all.flatMap(namesOf).filter(Boolean).join(", ");
      throw new Error(
        remaining.map(([after, one]) => `"${namesOf(one)[0]}" cannot be placed after "${after}", which does not exist`).join("; ") +
          `. Known names: ${names}`,
      );
    }
    pending = remaining;
  }
  return all;
}
