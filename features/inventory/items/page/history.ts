import type { InventoryEntry } from "../../store.ts";

export type HistoryEntry = NonNullable<InventoryEntry["histories"]>[number];

/** Merges changes made by one person within the same minute; the latest entry represents them. */
export function mergeHistory(entries: readonly HistoryEntry[]): HistoryEntry[] {
  const latestEntries = new Map<string, HistoryEntry>();
  for (const entry of entries.toSorted((one, other) => other.changeDate.localeCompare(one.changeDate))) {
    const minute = entry.changeDate.slice(0, "2027-02-04T10:00".length);
    const key = `${entry.userId} ${minute}`;
    if (!latestEntries.has(key)) latestEntries.set(key, entry);
  }
  return [...latestEntries.values()];
}
