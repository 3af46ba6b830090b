/** Adds `by` to the `ordering` of all records from `first` to `last`. */
export type Shift = { first: number; last: number; by: 1 | -1 };

/** Returns the shift when a record is dropped at the position of another one in its list. The moved record gets `to`. */
export function shiftOf(from: number, to: number): Shift {
  return to < from ? { first: to, last: from - 1, by: 1 } : { first: from + 1, last: to, by: -1 };
}

/** Returns the shift that frees a position for a record from another list. */
export const shiftForInsert = (to: number): Shift => ({ first: to, last: Infinity, by: 1 });

/** Returns the `ordering` of a record after the shift. */
export const shifted = (ordering: number, { first, last, by }: Shift): number =>
  first <= ordering && ordering <= last ? ordering + by : ordering;

/**
 * Returns the `ordering` at a position of a sorted list. If the position is empty or not loaded, returns one more than the previous
 * record's.
 */
export const orderingAt = (orderings: readonly (number | undefined)[], index: number): number =>
  orderings[index] ?? (orderings[index - 1] ?? -1) + 1;
