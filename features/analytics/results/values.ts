import type { AnalyticsResultItem, AnalyticsResultValue } from "#common/analyticsResults.ts";
import { writeDecimals, writeNumber } from "#core/i18n/numbers.ts";
import { byOrdering } from "../schemas/values.ts";
import type { BlockEntry, FigureEntry } from "../store.ts";

/** Parses a result. Returns null if it is invalid. */
export function readResult(value?: string | null): AnalyticsResultValue | null {
  try {
    const read = JSON.parse(value ?? "null") as AnalyticsResultValue | null;
    return read && Array.isArray(read.data) ? read : null;
  } catch {
    return null;
  }
}

/** Formats a number in the user's language. The service includes units in some: "12.5%". */
export const written = (value: unknown) =>
  typeof value === "number" ? writeNumber(value) : typeof value === "string" ? writeDecimals(value) : "";

/** Sorts the items of a list or a chart. */
export const inOrder = (items: AnalyticsResultItem[]) => items.toSorted((one, other) => other.ordering - one.ordering);

/** Returns the results of a block below the titles with which they were calculated. */
export function titled({ fieldsValues }: Pick<BlockEntry, "fieldsValues">) {
  const groups = Map.groupBy((fieldsValues ?? []).toSorted(byOrdering), ({ section }: FigureEntry) => section?.id);
  return [...groups.values()].map((figures) => ({ ...figures[0]!.section, figures })).toSorted(byOrdering);
}
