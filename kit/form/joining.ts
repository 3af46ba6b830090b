import { isRecord } from "#core/lib/record.ts";

/** A text that two people have changed at once: where it stands, and what the other one has made of it. Rows are named by their keys. */
export type Clash = { at: string[]; theirs: unknown };

/** By what a row is known again, in this order: a value of one's own field is new once somebody has filled it in. */
const names = ["fieldId", "id", "languageId", "skillId", "stepId", "type"];

const toText = (value: unknown) => (value === 0 ? "0" : String(value || ""));
const isSaid = (value: unknown) => !!value && !(Array.isArray(value) && !value.length);

/** Whether two values say the same, be they empty in one way or another. The order of rows is none of their content. */
function isAlike(a: unknown, b: unknown): boolean {
  if (!isSaid(a) && !isSaid(b)) return true;
  if (Array.isArray(a) && Array.isArray(b)) return a.length === b.length && a.every((row, place) => isAlike(row, b[place]));
  if (!isRecord(a) || !isRecord(b)) return toText(a) === toText(b);
  return Object.keys({ ...a, ...b }).every((name) => name === "ordering" || isAlike(a[name], b[name]));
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

/** What either added to a list is in it, what either took away is not, unless the other one has changed it. */
function joinRows(base: unknown[], mine: unknown[], theirs: unknown[], clashes: Clash[], at: string[]) {
  const [before, now, own] = [base, theirs, mine].map((rows) => new Map(rows.map((row) => [keyOf(row), row])));
  const held = mine.flatMap((row) => {
    const key = keyOf(row);
    if (now!.has(key)) return [join(before!.get(key), row, now!.get(key), clashes, [...at, key])];
    return before!.has(key) && isAlike(row, before!.get(key)) ? [] : [row];
  });
  return [...held, ...theirs.filter((row) => !before!.has(keyOf(row)) && !own!.has(keyOf(row)))];
}

/** Where something stands in a form by now; nowhere once its row is gone. */
export function pathOf(values: unknown, at: string[]): string | undefined {
  const path: (string | number)[] = [];
  let value = values;
  for (const step of at) {
    const place = Array.isArray(value) ? value.findIndex((row) => keyOf(row) === step) : step;
    if (place === -1) return undefined;
    path.push(place);
    value = (value as Record<string | number, unknown>)[place];
  }
  return path.join(".");
}
