import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";

/** A text that two people have changed at once: where it stands, and what the other one has made of it. Rows are named by their keys. */
export type Clash = { at: string[]; theirs: unknown };

/** By what a row is known again, in this order: a value of one's own field is new once somebody has filled it in. */
const ids = ["fieldId", "id", "languageId", "skillId", "stepId"];
/** What a row without an id is: an option by its words, a contact by its kind. */
const natures = ["type", "name", "label", "text"];

const toText = (value: unknown) => (value === 0 ? "0" : String(value || ""));
const isSaid = (value: unknown) => value === 0 || (!!value && !(Array.isArray(value) && !value.length));

/**
 * Whether two values say the same, be they empty in one way or another. The order of rows is none of their content, and
 * neither are the ids that `b` has got since, where `a` is still new.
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

/** The keys of a list's rows. Those that are of one kind are told apart by their order. */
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

/** What somebody has written, and not an id or a day. */
const isText = (value: unknown) => typeof value === "string" && !/^([\da-f]{8}|\d{4}-\d\d)-/.test(value);

/** Options with a mark on those that are chosen are one answer: put together from two, it would be nobody's. */
const isAnswer = (rows: unknown[]) => rows.some((row) => isRecord(row) && "selected" in row);

/**
 * What two people have made of a value since `base`: whatever only one of them has changed is as that one left it. Where
 * both have, it is mine, and a text counts as a clash.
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

/** What somebody else has added to a list since `base`. A row of mine of which I was never told that it is stored is none of it. */
export function newRows(base: unknown, mine: unknown, theirs: unknown): unknown[] {
  if (!Array.isArray(mine) || !Array.isArray(theirs)) return [];
  const known = new Set([...(Array.isArray(base) ? keysOf(base) : []), ...keysOf(mine)]);
  const isRewritten = (place: number) => !!findRewritten(base, mine, theirs, place);
  return [...byKey(theirs)]
    .filter(([key, row], place) => !known.has(key) && !isRewritten(place) && !mine.some((own) => isAlike(own, row, true)))
    .map(([, row]) => row);
}

/** The row without an id that both have made another one of, as it was: nothing but its place tells that. */
function findRewritten(base: unknown, mine: unknown[], theirs: unknown[], place: number): unknown {
  const row: unknown = Array.isArray(base) ? base[place] : undefined;
  if (!isRecord(row) || idOf(row) || !isRecord(mine[place]) || !isRecord(theirs[place])) return undefined;
  const key = keysOf(base as unknown[])[place]!;
  return [mine, theirs].some((rows) => keysOf(rows).includes(key)) ? undefined : row;
}

/**
 * What either added to a list is in it, what either took away is not, unless the other one has changed it. What both have
 * added is there once: it may be my own row, of which I was never told that it is stored. Unless I have moved something,
 * their order counts.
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

/** What stands in another list too stands as it does there, and anything else behind the same row as before. */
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

/** Where something stands in a form by now; nowhere once its row is gone. */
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
