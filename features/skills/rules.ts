import type { SkillWithRanges } from "./store.ts";

/** Returns the levels of a skill, highest first. */
export const rangesOf = (entry?: SkillWithRanges) => (entry?.ranges ?? []).toSorted((a, b) => (b.ordering ?? 0) - (a.ordering ?? 0));

/** Converts the levels to form values. Levels of a copy have no ids. */
export const toRows = (entry: SkillWithRanges, { isCopy }: { isCopy: boolean }) =>
  rangesOf(entry).map(({ id, range, color }) => ({ ...(!isCopy && { id }), range, color }));

/** Converts form values to the request. Levels are numbered by their position, and the highest has the highest number. */
export function toBody({ ranges, ...values }: Record<string, unknown>) {
  const rows = ranges as object[];
  return { ...values, ranges: rows.map((row, index) => ({ ...row, ordering: rows.length - index })) };
}
