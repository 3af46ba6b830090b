import type { useCandidateHistory } from "../histories.ts";

export type HistoryEntry = ReturnType<typeof useCandidateHistory>["list"][number];
type Dated = Pick<HistoryEntry, "createdAt"> & { user?: { id: string } | null };

const minuteOf = ({ createdAt }: Dated) => Math.floor(Date.parse(createdAt) / 60_000);

/** Groups changes that one person made within a minute, newest first. */
export function groupHistory<T extends Dated>(entries: readonly T[]): T[][] {
  const groups = new Map<string, T[]>();
  for (const entry of entries.toSorted((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))) {
    const key = `${minuteOf(entry)} ${entry.user?.id ?? ""}`;
    const group = groups.get(key);
    if (group) group.push(entry);
    else groups.set(key, [entry]);
  }
  return [...groups.values()];
}

export type ChangeType = "added" | "removed" | "changed";

function compareValues(old: unknown, now: unknown): ChangeType | undefined {
  if (old && now) return "changed";
  if (now) return "added";
  return old ? "removed" : undefined;
}

/** Returns whether a value was added, removed or changed. */
export function changeTypeOf({ field, oldValue, newValue, payload }: Pick<HistoryEntry, "field" | "oldValue" | "newValue" | "payload">) {
  if (field === "steps") return "changed";
  if (field === "contacts") return compareValues(payload.old_contact, payload.new_contact);
  return compareValues(oldValue, newValue);
}
