/**
 * Inserts each element of `added` after the element with the name `after`, which can be another added one. If several have the same
 * predecessor, the last of them is placed directly after it.
 */
export function insertAfter<T>(
  list: readonly T[],
  added: readonly (readonly [after: string, element: T])[],
  namesOf: (element: T) => readonly (string | undefined)[],
): T[] {
  const all = [...list];
  let pending = added;
  while (pending.length) {
    const remaining = pending.filter(([after, element]) => {
      const index = all.findIndex((existing) => namesOf(existing).includes(after));
      if (index >= 0) all.splice(index + 1, 0, element);
      return index < 0;
    });
    const hasInsertedAny = remaining.length < pending.length;
    if (!hasInsertedAny) {
      const names = all.flatMap(namesOf).filter(Boolean).join(", ");
      throw new Error(
        remaining.map(([after, element]) => `"${namesOf(element)[0]}" cannot be placed after "${after}", which does not exist`).join("; ") +
          `. Known names: ${names}`,
      );
    }
    pending = remaining;
  }
  return all;
}
