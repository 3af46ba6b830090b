/**
 * What happens to the others when a record is dropped on another one and takes over its place in the order:
 * those whose `ordering` lies between `first` and `last` move by `by`. The moved record itself gets `to`.
 */
export function shiftOf(from: number, to: number): { first: number; last: number; by: 1 | -1 } {
  return to < from ? { first: to, last: from - 1, by: 1 } : { first: from + 1, last: to, by: -1 };
}
