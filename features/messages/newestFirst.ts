/** Sorts by date, such as that of the latest email. Without dates, the order stays as it is. */
export const newestFirst = <T>(list: readonly T[], dateOf: (entry: T) => string | null | undefined) =>
  list.toSorted((one, other) => (dateOf(other) ?? "").localeCompare(dateOf(one) ?? ""));
