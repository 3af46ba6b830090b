/** What happens to the others: those whose `ordering` lies between `first` and `last` move by `by`. */
export type Shift = { first: number; last: number; by: 1 | -1 };

/**
 * For a record that is dropped on another one of its list and takes over its place in the order. The moved record
 * itself gets `to`.
 */
export function shiftOf(from: number, to: number): Shift {
  return to < from ? { first: to, last: from - 1, by: 1 } : { first: from + 1, last: to, by: -1 };
}

/** For a record that comes in from another list: whatever has its number or a higher one makes room. */
export const shiftForInsert = (to: number): Shift => ({ first: to, last: Infinity, by: 1 });

/** The number that one of the others has then. */
export const shifted = (ordering: number, { first, last, by }: Shift): number =>
  first <= ordering && ordering <= last ? ordering + by : ordering;

/**
 * The number that a place in a list stands for, by the rising numbers of the list. Where nothing stands yet, or nobody knows
 * what does, it is the one after the number above.
 */
export const numberAt = (orderings: readonly (number | undefined)[], place: number): number =>
  orderings[place] ?? (orderings[place - 1] ?? -1) + 1;
