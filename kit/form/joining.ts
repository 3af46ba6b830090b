import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";

/** Text that two people have changed, with its path and the other version. Rows are identified by their keys. */
export type Clash = { at: string[]; theirs: unknown };

/** Properties that identify a row, in order of priority. Values of custom fields get their id only when filled in. */
const ids = ["fieldId", "id", "languageId", "skillId", "stepId"];
/** Properties that identify a row without an id: an option by its text, a contact by its type. */
const natures = ["type", "name", "label", "text"];

const toText = (value: unknown) => (value === 0 ? "0" : String(value || ""));
const isSaid = (value: unknown) => value === 0 || (!!value && !(Array.isArray(value) && !value.length));

/**
 * Compares two values. Empty values are equal, and the order of rows does not matter. If `a` is new, ids that `b` has received are ignored.
 */
function isAlike(a: unknown, b: unknown, isNew = false): boolean {
  if (!isSaid(a) && !isSaid(b)) return true;
  if (Array.isArray(a) && Array.isArray(b)) return a.length === b.length && a.every((row, place) => isAlike(row, b[place], isNew));
  if (!isRecord(a) || !isRecord(b)) return toText(a) === toText(b);
  const isContent = (name: string) => name !== "ordering" && !(isNew && name === "id" && !a.id);
  return Object.keys({ ...a, ...b }).every((name) => !isContent(name) || isAlike(a[name], b[name], isNew));
}

const idOf = (row: unknown) => isRecord(row) && row[ids.find((property) => row[property]) ?? ""];

function keyOf(row: unknown): string {
  if (!isRecord(row)) return String(row);
  return String(idOf(row) || natures.flatMap((property) => row[property] || []).join(" "));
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
const byKey = (rows: unknown[]) => new Map(keysOf(rows).map((key, place) => [key, rows[place]]));

/** Checks for text other than ids and days. */
const isText = (value: unknown) => typeof value === "string" && !/^([\da-f]{8}|\d{4}-\d\d)-/.test(value);

/** Lists with a `selected` flag are a single answer, which must not be merged from two versions. */
const isAnswer = (rows: unknown[]) => rows.some((row) => isRecord(row) && "selected" in row);

/**
 * Merges two versions of a value that are based on `base`. Changes on one side are applied. If both sides changed it, `mine` wins, and
 * texts are added to `clashes`.
 */
export function mergeValues<V>(base: V | undefined, mine: V, theirs: V, clashes: Clash[] = [], at: string[] = []): V {
  if (isAlike(mine, base)) return theirs;
  if (isAlike(theirs, base) || isAlike(theirs, mine)) return mine;
  const [mineRows, theirRows] = [mine ?? [], theirs ?? []];
  if (Array.isArray(mineRows) && Array.isArray(theirRows) && !isAnswer(mineRows))
    return joinRows((base ?? []) as unknown[], mineRows, theirRows, clashes, at) as V;
  if (isRecord(mine) && isRecord(theirs)) {
    const known = (base ?? {}) as Record<string, unknown>;
    const joined = Object.keys({ ...theirs, ...mine }).map((name) => [
      name,
      mergeValues(known[name], mine[name], theirs[name], clashes, [...at, name]),
    ]);
    return Object.fromEntries(joined) as V;
  }
  if (isText(mine) && isText(theirs)) clashes.push({ at, theirs });
  return mine;
}

/** Returns the rows that others have added since `base`. Rows of a lost response, which `mine` already contains, are excluded. */
export function newRows(base: unknown, mine: unknown, theirs: unknown): unknown[] {
  if (!Array.isArray(mine) || !Array.isArray(theirs)) return [];
  const known = new Set([...(Array.isArray(base) ? keysOf(base) : []), ...keysOf(mine)]);
  const isRewritten = (place: number) => !!findRewritten(base, mine, theirs, place);
  return [...byKey(theirs)]
    .filter(([key, row], place) => !known.has(key) && !isRewritten(place) && !mine.some((own) => isAlike(own, row, true)))
    .map(([, row]) => row);
}

/** Finds a row without an id that both sides have rewritten. Only its position identifies it. */
function findRewritten(base: unknown, mine: unknown[], theirs: unknown[], place: number): unknown {
  const row: unknown = Array.isArray(base) ? base[place] : undefined;
  if (!isRecord(row) || idOf(row) || !isRecord(mine[place]) || !isRecord(theirs[place])) return undefined;
  const key = keysOf(base as unknown[])[place]!;
  return [mine, theirs].some((rows) => keysOf(rows).includes(key)) ? undefined : row;
}

/**
 * Merges two versions of a list. Rows added on either side are included, and removed ones are excluded unless the other side changed them.
 * Equal new rows are included once, since one may result from a lost response. The order of `theirs` applies unless `mine` was reordered.
 */
function joinRows(base: unknown[], mine: unknown[], theirs: unknown[], clashes: Clash[], at: string[]) {
  const [before, now, own] = [byKey(base), byKey(theirs), byKey(mine)];
  const added = new Set([...now].filter(([key]) => !before.has(key) && !own.has(key)).map(([, row]) => row));
  const held = [...own].flatMap(([key, row], place) => {
    if (now.has(key)) return [mergeValues(before.get(key), row, now.get(key), clashes, [...at, key])];
    if (before.has(key)) return isAlike(row, before.get(key)) ? [] : [row];
    const rewritten = findRewritten(base, mine, theirs, place);
    if (rewritten && added.delete(theirs[place])) return [mergeValues(rewritten, row, theirs[place], clashes, [...at, key])];
    const stored = [...added].find((other) => isAlike(row, other, true));
    return [stored !== undefined && added.delete(stored) ? stored : row];
  });
  const joined = [...held, ...added];
  const placesOf = (rows: unknown[]) => keysOf(rows).filter((key) => [before, now, own].every((some) => some.has(key)));
  return isSame(placesOf(mine), placesOf(base)) ? inOrderOf(theirs, joined) : joined;
}

/** Orders rows like another list; rows that it lacks stay behind their previous neighbour. */
function inOrderOf(list: unknown[], rows: unknown[]): unknown[] {
  const places = new Map(keysOf(list).map((key, place) => [key, place]));
  const keys = keysOf(rows);
  let last = -1;
  const placed = rows.map((row, index) => {
    const place = places.get(keys[index]!);
    if (place !== undefined) last = place;
    return { row, place: place ?? last + 0.5 };
  });
  return placed.toSorted((one, other) => one.place - other.place).map(({ row }) => row);
}

/** Returns the current path of a value, or undefined if its row was removed. */
export function pathOf(values: unknown, at: string[]): string | undefined {
  const path: (string | number)[] = [];
  let value = values;
  for (const step of at) {
    const place = Array.isArray(value) ? keysOf(value).indexOf(step) : step;
    if (place === -1) return undefined;
    path.push(place);
    value = (value as Record<string | number, unknown> | undefined)?.[place];
  }
  return path.join(".");
}
