import type { AnalyticsResultItem, AnalyticsResultValue } from "#common/analyticsResults.ts";
import { localizeDecimals, formatNumber } from "#core/i18n/numbers.ts";
import { byOrdering } from "../schemas/values.ts";
import type { BlockEntry, FigureEntry } from "../store.ts";

/** Parses a result. Returns null if it is invalid. */
export function readResult(value?: string | null): AnalyticsResultValue | null {
  try {
    const parsed = JSON.parse(value ?? "null") as AnalyticsResultValue | null;
    return parsed && Array.isArray(parsed.data) ? parsed : null;
  } catch {
    return null;
  }
}

/** Formats a number in the user's language. The service includes units in some: "12.5%". */
export const formatValue = (value: unknown) =>
  typeof value === "number" ? formatNumber(value) : typeof value === "string" ? localizeDecimals(value) : "";

/** Sorts the items of a list or a chart. */
export const sortItems = (items: AnalyticsResultItem[]) => items.toSorted((one, other) => other.ordering - one.ordering);

/** Groups the results of a block by their section at the time of calculation. */
export function groupBySection({ fieldsValues }: Pick<BlockEntry, "fieldsValues">) {
  const groups = Map.groupBy((fieldsValues ?? []).toSorted(byOrdering), ({ section }: FigureEntry) => section?.id);
  return [...groups.values()].map((figures) => ({ ...figures[0]!.section, figures })).toSorted(byOrdering);
}
