import type { useCandidateHistory } from "../histories.ts";

export type HistoryEntry = ReturnType<typeof useCandidateHistory>["list"][number];
type Dated = Pick<HistoryEntry, "createdAt"> & { user?: { id: string } | null };

type Details = Pick<HistoryEntry, "field" | "oldValue" | "payload" | "relations">;

/** Completes an entry whose details are missing or null, as on some servers. A removed contact is then one of the related records. */
export function withDetails<T extends Partial<{ [P in keyof Details]: Details[P] | null }>>(entry: T) {
  const relations = entry.relations ?? {};
  const removed = entry.field === "contacts" ? relations[String(entry.oldValue)] : undefined;
  return { ...entry, relations, payload: entry.payload ?? (removed ? { old_contact: removed } : {}) };
}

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
