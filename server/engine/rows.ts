import type { Row } from "./data/table.ts";

export const isRow = (sent: unknown): sent is Row => typeof sent === "object" && sent !== null && !Array.isArray(sent);

/** Returns a row of a body. Other values become empty, because spreading a long text would create a property per character. */
export const rowOf = (sent: unknown): Row => (isRow(sent) ? sent : {});

const tooMany = (most: number) => ({
  en: `At most ${most} entries are allowed`,
  ua: `Дозволено не більше ${most} записів`,
  ru: `Допускается не более ${most} записей`,
});

/** Maximum number of rows. Thousands would slow down every request for the record. */
export const maxRows = 500;
export const tooManyRows = tooMany(maxRows);

/** Maximum number of list entries including nested ones, sufficient for a group with all employees of a large company. */
export const maxEntries = 16_000;
export const tooManyEntries = tooMany(maxEntries);

/** Converts the rows of a body. Invalid ones are rejected later. */
export const eachRow = (sent: unknown, read: (row: Row, place: number, all: unknown[]) => Row): unknown =>
  Array.isArray(sent) ? sent.map((row, place) => (isRow(row) ? read(row, place, sent) : row)) : sent;

/** Returns the key of a list entry. Ids are their own key. */
const keyOf = (entry: unknown, key: string) => (isRow(entry) ? entry[key] : entry);

/**
 * Returns a list after a change. Forms send it completely, or as `add`, `change` and `remove`, which preserves concurrent changes and
 * avoids duplicates.
 */
export function listAfter(sent: unknown, held: () => unknown[], key = "id"): unknown {
  if (!isRow(sent)) return sent;
  const parts = [sent.add, sent.change, sent.remove].map((part) => part ?? []);
  if (!parts.every((part) => Array.isArray(part))) return sent;
  const [added, changed, removed] = parts as [unknown[], unknown[], unknown[]];
  const present = new Map(held().map((entry) => [keyOf(entry, key), entry]));
  const fresh = added.filter((entry) => !present.has(keyOf(entry, key)));
  for (const entry of changed) if (present.has(keyOf(entry, key))) present.set(keyOf(entry, key), entry);
  for (const id of removed) present.delete(id);
  return [...present.values(), ...fresh];
}

/** Returns the number of list entries in a body, including nested ones. */
export function countEntries(sent: unknown): number {
  let count = 0;
  const waiting = [sent];
  for (const one of waiting) {
    if (typeof one !== "object" || !one) continue;
    if (Array.isArray(one)) count += one.length;
    for (const value of Object.values(one)) waiting.push(value);
  }
  return count;
}

/** Removes rows with equal keys, which two people may have added at the same time. Rows without a key are kept. */
export function withoutTwins(rows: unknown, keyOf: (row: Row) => unknown): unknown {
  const seen = new Set();
  const isTwin = (key: unknown) => key !== undefined && (seen.has(key) || !seen.add(key));
  return Array.isArray(rows) ? rows.filter((row: Row | null) => !isTwin(row ? keyOf(row) : undefined)) : rows;
}
