import type { Row } from "./data/table.ts";

export const isRow = (sent: unknown): sent is Row => typeof sent === "object" && sent !== null && !Array.isArray(sent);

/** A row that a body holds. Anything else says nothing: spread like a row, a long text would be taken apart letter by letter. */
export const rowOf = (sent: unknown): Row => (isRow(sent) ? sent : {});

const tooMany = (most: number) => ({
  en: `At most ${most} entries are allowed`,
  ua: `Дозволено не більше ${most} записів`,
  ru: `Допускается не более ${most} записей`,
});

/** No form needs more rows, and whoever sends thousands keeps all others waiting, again with each look at the record. */
export const maxRows = 500;
export const tooManyRows = tooMany(maxRows);

/** So many a list takes of any record, with all that lies within them. Only the group of a whole large company comes near it. */
export const maxEntries = 16_000;
export const tooManyEntries = tooMany(maxEntries);

/** Reads the rows that a body holds, where it does. What is no row is refused later. */
export const eachRow = (sent: unknown, read: (row: Row, place: number, all: unknown[]) => Row): unknown =>
  Array.isArray(sent) ? sent.map((row, place) => (isRow(row) ? read(row, place, sent) : row)) : sent;

/** What an entry of a list is known by: an id stands for itself. */
const keyOf = (entry: unknown, key: string) => (isRow(entry) ? entry[key] : entry);

/**
 * A list as a body leaves it. A form sends it whole. Who has seen only a part of it, or saw it a while ago, sends what to
 * `add`, to `change` and to `remove`: the rest stays as others have left it, nobody comes back who was taken out
 * meanwhile, and what is there already is not added again.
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

/** How many entries there are in the lists of a body, and in those within them, however deep these lie. */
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

/**
 * Leaves out rows that say the same as one before them, where a record has each only once: two people may have added it
 * at the same time. What has no key has no twin.
 */
export function withoutTwins(rows: unknown, keyOf: (row: Row) => unknown): unknown {
  const seen = new Set();
  const isTwin = (key: unknown) => key !== undefined && (seen.has(key) || !seen.add(key));
  return Array.isArray(rows) ? rows.filter((row: Row | null) => !isTwin(row ? keyOf(row) : undefined)) : rows;
}
