import type { Id, Records } from "#common/api.ts";

/** Which members of a record name other records, by kind; `joins` goes on from there. */
export type Joins = { [member: string]: string | { kind: string; joins: Joins } };

/** A record whose relations are records instead of ids. */
export type Joined<T, R extends { [member in keyof R]: object | object[] }> = Omit<T, keyof R> & { [M in keyof R]?: R[M] | null };

type Memory = { parts: unknown[]; view: object };
const memories = new WeakMap<Joins, WeakMap<object, Memory>>();

const isSameList = (a: unknown[], b: unknown[]) => a.length === b.length && a.every((part, index) => part === b[index]);

/**
 * Gives a record with its relations in place. As long as neither it nor they have changed, the result is the same object,
 * so that whoever shows it need not be drawn again.
 */
export function joinRecord(records: Records, kind: string, id: Id | null | undefined, joins: Joins): object | undefined {
  const record = id ? records[kind]?.[id] : undefined;
  if (!record) return undefined;
  const present = Object.entries(joins).filter(([member]) => record[member] !== undefined);
  if (!present.length) return record;

  const one = (join: Joins[string], key: Id) =>
    typeof join === "string" ? records[join]?.[key] : joinRecord(records, join.kind, key, join.joins);
  const values = present.map(([member, join]) => {
    const held = record[member];
    return Array.isArray(held)
      ? held.map((key: Id) => one(join, key)).filter((found) => !!found)
      : held === null
        ? null
        : (one(join, held as Id) ?? null);
  });

  let memory = memories.get(joins);
  if (!memory) memories.set(joins, (memory = new WeakMap()));
  const parts = values.flatMap((value) => (Array.isArray(value) ? [value.length, ...value] : [value]));
  const known = memory.get(record);
  if (known && isSameList(known.parts, parts)) return known.view;
  const view = { ...record, ...Object.fromEntries(present.map(([member], index) => [member, values[index]])) };
  memory.set(record, { parts, view });
  return view;
}
