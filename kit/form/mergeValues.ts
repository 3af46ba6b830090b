import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";

/** Text that two people have changed, with its path and the other version. Rows are identified by their keys. */
export type MergeConflict = { keyPath: string[]; theirs: unknown };

/** Properties that identify a row, in order of priority. Values of custom fields get their id only when filled in. */
const idProperties = ["fieldId", "id", "languageId", "skillId", "stepId"];
/** Properties that identify a row without an id: an option by its text, a contact by its type. */
const labelProperties = ["type", "name", "label", "text"];

/** Spaces around typed text are ignored, because the service does not store them. */
const toText = (value: unknown) => (value === 0 ? "0" : String(value || "").trim());
const isFilled = (value: unknown) => value === 0 || (!!value && !(Array.isArray(value) && !value.length));

/** Compares texts. A day also equals a date-time on it, because forms contain selected days with time and offset. */
function isSameText(a: string, b: string) {
  const [short, long] = a.length < b.length ? [a, b] : [b, a];
  return a === b || (/^\d{4}-\d\d-\d\d$/.test(short) && long.startsWith(`${short}T`));
}

type ComparisonOptions = { /** Ignores the ids that `b` has received and `a` still lacks. */ ignoresNewIds?: boolean };

/** Compares two values. Empty values of all types are equal, and the `ordering` of rows does not matter. */
function isEquivalent(a: unknown, b: unknown, options: ComparisonOptions = {}): boolean {
  if (!isFilled(a) && !isFilled(b)) return true;
  if (Array.isArray(a) && Array.isArray(b)) return a.length === b.length && a.every((row, index) => isEquivalent(row, b[index], options));
  if (!isRecord(a) || !isRecord(b)) return isSameText(toText(a), toText(b));
  const isIgnored = (name: string) => name === "ordering" || (name === "id" && !a.id && options.ignoresNewIds);
  return Object.keys({ ...a, ...b }).every((name) => isIgnored(name) || isEquivalent(a[name], b[name], options));
}

/** Checks whether a stored row is my new one, whose response was lost. */
const isStoredRow = (mine: unknown, stored: unknown) => isEquivalent(mine, stored, { ignoresNewIds: true });

const idOf = (row: unknown) => (isRecord(row) ? idProperties.map((property) => row[property]).find(Boolean) : undefined);

function keyOf(row: unknown): string {
  if (!isRecord(row)) return String(row);
  const labels = labelProperties.map((property) => row[property]).filter(Boolean);
  return String(idOf(row) || labels.join(" "));
}

/** Returns the keys of rows. Equal ones are numbered. */
function keysOf(rows: unknown[]): string[] {
  const counts = new Map<string, number>();
  return rows.map((row) => {
    const key = keyOf(row);
    const count = (counts.get(key) ?? 0) + 1;
    counts.set(key, count);
    return count > 1 ? `${key} ${count}` : key;
  });
}
const byKey = (rows: unknown[]) => new Map(keysOf(rows).map((key, index) => [key, rows[index]]));

/** Checks for text, other than ids ("0a1b2c3d-…") and days ("2026-05-01"). */
const isText = (value: unknown) => typeof value === "string" && !/^([\da-f]{8}|\d{4}-\d\d)-/.test(value);

/** Lists with a `selected` flag are a single answer, which must not be merged from two versions. */
const isAnswer = (rows: unknown[]) => rows.some((row) => isRecord(row) && "selected" in row);

/**
 * Merges two versions of a value that are based on `base`. Changes on one side are applied. If both sides changed it, `mine` wins, and
 * texts are added to `conflicts`.
 */
export function mergeValues<V>(base: V | undefined, mine: V, theirs: V, conflicts: MergeConflict[] = [], keyPath: string[] = []): V {
  if (isEquivalent(mine, base)) return theirs;
  if (isEquivalent(theirs, base) || isEquivalent(theirs, mine)) return mine;
  // A missing list is empty.
  const [mineRows, theirRows] = [mine ?? [], theirs ?? []];
  if (Array.isArray(mineRows) && Array.isArray(theirRows) && !isAnswer(mineRows))
    return mergeRows((base ?? []) as unknown[], mineRows, theirRows, conflicts, keyPath) as V;
  if (isRecord(mine) && isRecord(theirs)) {
    const baseValues = (base ?? {}) as Record<string, unknown>;
    const merged = Object.keys({ ...theirs, ...mine }).map((name) => [
      name,
      mergeValues(baseValues[name], mine[name], theirs[name], conflicts, [...keyPath, name]),
    ]);
    return Object.fromEntries(merged) as V;
  }
  if (isText(mine) && isText(theirs)) conflicts.push({ keyPath, theirs });
  return mine;
}

/** Returns the rows that others have added since `base`. Rows of a lost response, which `mine` already contains, are excluded. */
export function newRows(base: unknown, mine: unknown, theirs: unknown): unknown[] {
  if (!Array.isArray(mine) || !Array.isArray(theirs)) return [];
  const existingKeys = new Set([...(Array.isArray(base) ? keysOf(base) : []), ...keysOf(mine)]);
  const theirKeys = keysOf(theirs);
  return theirs.filter((row, index) => {
    const isExisting = existingKeys.has(theirKeys[index]!) || !!findRewritten(base, mine, theirs, index);
    const isMine = mine.some((own) => isStoredRow(own, row));
    return !isExisting && !isMine;
  });
}

/** Returns the original of a row without an id if both sides have changed the texts that identify it. Only its position is then the same. */
function findRewritten(base: unknown, mine: unknown[], theirs: unknown[], index: number): unknown {
  const row: unknown = Array.isArray(base) ? base[index] : undefined;
  if (!isRecord(row) || idOf(row) || !isRecord(mine[index]) || !isRecord(theirs[index])) return undefined;
  const key = keysOf(base as unknown[])[index]!;
  return [mine, theirs].some((rows) => keysOf(rows).includes(key)) ? undefined : row;
}

/**
 * Merges two versions of a list. Rows added on either side are included. Rows removed in `mine` are excluded, and rows removed in `theirs`
 * unless `mine` changed them. Equal new rows are included once, since one may result from a lost response. The order of `theirs` applies
 * unless `mine` was reordered.
 */
function mergeRows(base: unknown[], mine: unknown[], theirs: unknown[], conflicts: MergeConflict[], keyPath: string[]) {
  const [baseByKey, theirsByKey, mineByKey] = [byKey(base), byKey(theirs), byKey(mine)];
  const theirNewRows = new Set([...theirsByKey].filter(([key]) => !baseByKey.has(key) && !mineByKey.has(key)).map(([, row]) => row));
  const myRows = [...mineByKey].flatMap(([key, row], index) => {
    const mergeWith = (baseRow: unknown, theirRow: unknown) => [mergeValues(baseRow, row, theirRow, conflicts, [...keyPath, key])];
    if (theirsByKey.has(key)) return mergeWith(baseByKey.get(key), theirsByKey.get(key));

    const isDeletedByThem = baseByKey.has(key);
    if (isDeletedByThem) return isEquivalent(row, baseByKey.get(key)) ? [] : [row];

    const rewrittenRow = findRewritten(base, mine, theirs, index);
    if (rewrittenRow && theirNewRows.has(theirs[index])) {
      theirNewRows.delete(theirs[index]);
      return mergeWith(rewrittenRow, theirs[index]);
    }
    const storedRow = [...theirNewRows].find((theirRow) => isStoredRow(row, theirRow));
    theirNewRows.delete(storedRow);
    return [storedRow ?? row];
  });
  const merged = [...myRows, ...theirNewRows];
  const commonKeysOf = (rows: unknown[]) =>
    keysOf(rows).filter((key) => [baseByKey, theirsByKey, mineByKey].every((rowsByKey) => rowsByKey.has(key)));
  const isReordered = !isSame(commonKeysOf(mine), commonKeysOf(base));
  return isReordered ? merged : sortLike(theirs, merged);
}

/** Orders rows like another list. Rows that are missing there stay behind their previous neighbour. */
function sortLike(list: unknown[], rows: unknown[]): unknown[] {
  const positions = new Map(keysOf(list).map((key, index) => [key, index]));
  const keys = keysOf(rows);
  let last = -1;
  const positioned = rows.map((row, index) => {
    const position = positions.get(keys[index]!);
    if (position !== undefined) last = position;
    return { row, position: position ?? last + 0.5 };
  });
  return positioned.toSorted((one, other) => one.position - other.position).map(({ row }) => row);
}

/** Returns the current path of a value, or undefined if its row was removed. */
export function pathOf(values: unknown, keyPath: string[]): string | undefined {
  const path: (string | number)[] = [];
  let value = values;
  for (const key of keyPath) {
    const segment = Array.isArray(value) ? keysOf(value).indexOf(key) : key;
    if (segment === -1) return undefined;
    path.push(segment);
    value = (value as Record<string | number, unknown> | undefined)?.[segment];
  }
  return path.join(".");
}
