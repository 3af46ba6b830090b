import type { SkillWithRanges } from "./store.ts";

/** The highest level comes first. */
export const rangesOf = (entry?: SkillWithRanges) => (entry?.ranges ?? []).toSorted((a, b) => (b.ordering ?? 0) - (a.ordering ?? 0));

/** The levels as the form holds them. A copy has levels of its own. */
export const toRows = (entry: SkillWithRanges, isCopy: boolean) =>
  rangesOf(entry).map(({ id, range, color }) => ({ ...(!isCopy && { id }), range, color }));

/** Levels are numbered by the order in which they stand. */
export function toBody({ ranges, ...values }: Record<string, unknown>) {
  const rows = ranges as object[];
  return { ...values, ranges: rows.map((row, place) => ({ ...row, ordering: rows.length - place })) };
}
