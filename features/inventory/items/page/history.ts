import type { InventoryEntry } from "../../store.ts";

export type HistoryEntry = NonNullable<InventoryEntry["histories"]>[number];

/** Merges changes made by one person within the same minute; the latest entry represents them. */
export function mergeHistory(entries: readonly HistoryEntry[]): HistoryEntry[] {
  const shown = new Map<string, HistoryEntry>();
  for (const entry of entries.toSorted((one, other) => other.changeDate.localeCompare(one.changeDate))) {
    const minute = `${entry.userId} ${entry.changeDate.slice(0, 16)}`;
    if (!shown.has(minute)) shown.set(minute, entry);
  }
  return [...shown.values()];
}
