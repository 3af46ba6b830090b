import type { Row } from "./data/table.ts";

export const isRow = (sent: unknown): sent is Row => typeof sent === "object" && sent !== null && !Array.isArray(sent);

/** Returns a row of a body. Other values become empty, because spreading a long text would create a property per character. */
export const rowOf = (sent: unknown): Row => (isRow(sent) ? sent : {});

const tooManyMessage = (max: number) => ({
  en: `At most ${max} entries are allowed`,
  ua: `Дозволено не більше ${max} записів`,
  ru: `Допускается не более ${max} записей`,
});

/** Maximum number of rows. Thousands would slow down every request for the record. */
export const maxRows = 500;
export const tooManyRows = tooManyMessage(maxRows);

/** Maximum number of list entries including nested ones, sufficient for a group with all employees of a large company. */
export const maxEntries = 16_000;
export const tooManyEntries = tooManyMessage(maxEntries);

/** Converts the rows of a body. Invalid ones stay unchanged, so that the validation rejects them. */
export const mapRows = (sent: unknown, convert: (row: Row, index: number, all: unknown[]) => Row): unknown =>
  Array.isArray(sent) ? sent.map((row, index) => (isRow(row) ? convert(row, index, sent) : row)) : sent;

/** Clears properties that rows lack, because other clients leave out empty ones. A row with only an id is unchanged. */
export const withoutOmitted = (rows: unknown, ...properties: string[]): unknown =>
  mapRows(rows, (row) =>
    Object.keys(row).length > 1 ? { ...Object.fromEntries(properties.map((property) => [property, null])), ...row } : row,
  );

/** Returns the number of list entries in a body, including nested ones. */
export function countEntries(sent: unknown): number {
  let count = 0;
  const pending = [sent];
  // The loop also visits items that are added meanwhile.
  for (const item of pending) {
    if (typeof item !== "object" || !item) continue;
    if (Array.isArray(item)) count += item.length;
    for (const value of Object.values(item)) pending.push(value);
  }
  return count;
}

/** Removes rows with equal keys, which two people may have added at the same time. Rows without a key are kept. */
export function withoutDuplicates(rows: unknown, keyOf: (row: Row) => unknown): unknown {
  if (!Array.isArray(rows)) return rows;
  const seenKeys = new Set();
  return rows.filter((row: Row | null) => {
    const key = row ? keyOf(row) : undefined;
    if (key === undefined) return true;
    const isFirst = !seenKeys.has(key);
    seenKeys.add(key);
    return isFirst;
  });
}
