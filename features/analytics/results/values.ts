import type { AnalyticsResultItem, AnalyticsResultValue } from "#common/analyticsResults.ts";
import { writeDecimals, writeNumber } from "#core/i18n/numbers.ts";
import { byOrdering } from "../schemas/values.ts";
import type { BlockEntry, FigureEntry } from "../store.ts";

/** What was counted; nothing where that cannot be read. */
export function readResult(value?: string | null): AnalyticsResultValue | null {
  try {
    const read = JSON.parse(value ?? "null") as AnalyticsResultValue | null;
    return read && Array.isArray(read.data) ? read : null;
  } catch {
    return null;
  }
}

/** A number as readers write it; the service sends some with their unit: "12.5%". */
export const written = (value: unknown) =>
  typeof value === "number" ? writeNumber(value) : typeof value === "string" ? writeDecimals(value) : "";

/** The lines of a list or a diagram, from the first to the last. */
export const inOrder = (items: AnalyticsResultItem[]) => items.toSorted((one, other) => other.ordering - one.ordering);

/** The figures of a block under the titles that they were counted with. */
export function titled({ fieldsValues }: Pick<BlockEntry, "fieldsValues">) {
  const groups = Map.groupBy((fieldsValues ?? []).toSorted(byOrdering), ({ section }: FigureEntry) => section?.id);
  return [...groups.values()].map((figures) => ({ ...figures[0]!.section, figures })).toSorted(byOrdering);
}
