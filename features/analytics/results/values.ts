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

/** Formats a number in the user's language. Numbers with a unit are strings, such as "12.5%". */
export function formatValue(value: unknown) {
  if (typeof value === "number") return formatNumber(value);
  return typeof value === "string" ? localizeDecimals(value) : "";
}

/** Sorts the items of a list or a chart by descending `ordering`. */
export const sortItems = (items: AnalyticsResultItem[]) => items.toSorted((one, other) => other.ordering - one.ordering);

type BlockFigures = Pick<BlockEntry, "fieldsValues">;

/** Returns the results of a block in order. Servers can omit their position in the block, but not that in the schema's section. */
export const figuresInOrder = ({ fieldsValues }: BlockFigures): FigureEntry[] =>
  (fieldsValues ?? []).toSorted((one, other) => byOrdering({ ...one.field, ...one }, { ...other.field, ...other }));

/** Groups the results of a block by the section to which they belonged when they were calculated. */
export function groupBySection(block: BlockFigures) {
  const sectionOf = ({ section, field }: FigureEntry) => section ?? field?.section;
  const groups = Map.groupBy(figuresInOrder(block), (figure) => sectionOf(figure)?.id);
  return [...groups.values()].map((figures) => ({ ...sectionOf(figures[0]!), figures })).toSorted(byOrdering);
}
