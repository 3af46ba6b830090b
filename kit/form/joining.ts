import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";

/** A text that two people have changed at once: where it stands, and what the other one has made of it. Rows are named by their keys. */
export type Clash = { at: string[]; theirs: unknown };

/** By what a row is known again, in this order: a value of one's own field is new once somebody has filled it in. */
const names = ["fieldId", "id", "languageId", "skillId", "stepId", "type"];

const toText = (value: unknown) => (value === 0 ? "0" : String(value || ""));
const isSaid = (value: unknown) => !!value && !(Array.isArray(value) && !value.length);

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

function keyOf(row: unknown): string {
  if (!isRecord(row)) return String(row);
  const name = names.find((member) => row[member]);
  return name
    ? String(row[name])
    : JSON.stringify(
        Object.entries(row)
          .filter(([member, value]) => value && member !== "ordering")
          .toSorted(),
      );
}

/** What somebody has written, and not an id or a day. */
const isText = (value: unknown) => typeof value === "string" && !/^([\da-f]{8}|\d{4}-\d\d)-/.test(value);

/** Options with a mark on those that are chosen are one answer: put together from two, it would be nobody's. */
const isAnswer = (rows: unknown[]) => rows.some((row) => isRecord(row) && "selected" in row);

/**
 * What two people have made of a value since `base`: whatever only one of them has changed is as that one left it. Where
 * both have, it is mine, and a text counts as a clash.
 */
export function join<V>(base: V | undefined, mine: V, theirs: V, clashes: Clash[] = [], at: string[] = []): V {
  if (isAlike(mine, base)) return theirs;
  if (isAlike(theirs, base) || isAlike(theirs, mine)) return mine;
  const [mineRows, theirRows] = [mine ?? [], theirs ?? []];
  if (Array.isArray(mineRows) && Array.isArray(theirRows) && !isAnswer(mineRows))
    return joinRows((base ?? []) as unknown[], mineRows, theirRows, clashes, at) as V;
  if (isRecord(mine) && isRecord(theirs)) {
    const known = (base ?? {}) as Record<string, unknown>;
    const joined = Object.keys({ ...theirs, ...mine }).map((name) => [
      name,
      join(known[name], mine[name], theirs[name], clashes, [...at, name]),
    ]);
    return Object.fromEntries(joined) as V;
  }
  if (isText(mine) && isText(theirs)) clashes.push({ at, theirs });
  return mine;
}

/** What somebody else has added to a list since `base`. A row of mine of which I was never told that it is stored is none of it. */
export function newRows(base: unknown, mine: unknown, theirs: unknown): unknown[] {
  if (!Array.isArray(mine) || !Array.isArray(theirs)) return [];
  const known = new Set([...(Array.isArray(base) ? base : []), ...mine].map(keyOf));
  return theirs.filter((row) => !known.has(keyOf(row)) && !mine.some((own) => isAlike(own, row, true)));
}

/**
 * What either added to a list is in it, what either took away is not, unless the other one has changed it. What both have
 * added is there once: it may be my own row, of which I was never told that it is stored. Unless I have moved something,
 * their order counts.
 */
function joinRows(base: unknown[], mine: unknown[], theirs: unknown[], clashes: Clash[], at: string[]) {
  const [before, now, own] = [base, theirs, mine].map((rows) => new Map(rows.map((row) => [keyOf(row), row])));
  const added = new Set(theirs.filter((row) => !before!.has(keyOf(row)) && !own!.has(keyOf(row))));
  const held = mine.flatMap((row) => {
    const key = keyOf(row);
    if (now!.has(key)) return [join(before!.get(key), row, now!.get(key), clashes, [...at, key])];
    if (before!.has(key)) return isAlike(row, before!.get(key)) ? [] : [row];
    const stored = [...added].find((other) => isAlike(row, other, true));
    return [stored !== undefined && added.delete(stored) ? stored : row];
  });
  const joined = [...held, ...added];
  const placesOf = (rows: unknown[]) => rows.map(keyOf).filter((key) => [before, now, own].every((held) => held!.has(key)));
  return isSame(placesOf(mine), placesOf(base)) ? inOrderOf(theirs, joined) : joined;
}

/** What stands in another list too stands as it does there, and anything else behind the same row as before. */
function inOrderOf(list: unknown[], rows: unknown[]): unknown[] {
  const places = new Map(list.map((row, place) => [keyOf(row), place]));
  let last = -1;
  const placed = rows.map((row) => {
    const place = places.get(keyOf(row));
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
    const place = Array.isArray(value) ? value.findIndex((row) => keyOf(row) === step) : step;
    if (place === -1) return undefined;
    path.push(place);
    value = (value as Record<string | number, unknown> | undefined)?.[place];
  }
  return path.join(".");
}
