type Row = Record<string, unknown>;

const isObject = (value: unknown): value is Row => typeof value === "object" && value !== null && !Array.isArray(value);

/** Checks whether a value of a body changes a list instead of containing it completely. */
export const isListChange = (value: unknown): boolean =>
  isObject(value) && ["add", "change", "remove"].some((name) => Array.isArray(value[name]));

/**
 * Returns a list after a change. Bodies contain it completely, or as `add`, `change` and `remove`, which preserves concurrent changes and
 * avoids duplicates. Invalid changes are returned as they are.
 */
export function applyListChange(sent: unknown, getCurrent: () => unknown[], key = "id"): unknown {
  if (!isObject(sent)) return sent;
  const changes = [sent.add, sent.change, sent.remove].map((list) => list ?? []);
  if (!changes.every((list) => Array.isArray(list))) return sent;
  const [added, changed, removed] = changes as [unknown[], unknown[], unknown[]];
  // Lists contain rows with a key, or plain ids.
  const keyOf = (entry: unknown) => (isObject(entry) ? entry[key] : entry);
  const entries = new Map(getCurrent().map((entry) => [keyOf(entry), entry]));
  const newEntries = added.filter((entry) => !entries.has(keyOf(entry)));
  for (const entry of changed) if (entries.has(keyOf(entry))) entries.set(keyOf(entry), entry);
  for (const id of removed) entries.delete(id);
  return [...entries.values(), ...newEntries];
}
