import type { Id, Records } from "#common/api.ts";
import { joinsWithAdded } from "./additions.ts";

/**
 * Maps properties with ids to the kind of their records; `joins` continues from there. Without a kind, the property contains plain objects
 * whose own properties contain ids.
 */
export type Joins = { [member: string]: string | { kind?: string; joins: Joins } };

/** Record whose relations contain records instead of ids. */
export type Joined<T, R extends { [member in keyof R]: object | object[] }> = Omit<T, keyof R> & { [M in keyof R]?: R[M] | null };

type Row = Record<string, unknown>;
type Memory = { parts: unknown[]; view: object };
const memories = new WeakMap<Joins, WeakMap<object, Memory>>();

const isSameList = (a: unknown[], b: unknown[]) => a.length === b.length && a.every((part, index) => part === b[index]);

/** Returns a record with its relations. The result is the same object until one of them changes, which avoids re-renders. */
export function joinRecord(records: Records, kind: string, id: Id | null | undefined, joins: Joins): object | undefined {
  return join(records, kind, id, joinsWithAdded(kind, joins));
}

function join(records: Records, kind: string, id: Id | null | undefined, joins: Joins): object | undefined {
  const record = id ? records[kind]?.[id] : undefined;
  return record && joinProperties(records, record, joins);
}

function joinProperties(records: Records, record: Row, joins: Joins): object {
  const present = Object.entries(joins).filter(([property]) => record[property] !== undefined);
  if (!present.length) return record;

  function one(to: Joins[string], held: unknown) {
    if (typeof to === "string") return records[to]?.[held as Id];
    return to.kind ? join(records, to.kind, held as Id, to.joins) : joinProperties(records, held as Row, to.joins);
  }
  const values = present.map(([property, to]) => {
    const held = record[property];
    return Array.isArray(held)
      ? held.map((entry) => one(to, entry)).filter((found) => !!found)
      : held === null
        ? null
        : (one(to, held) ?? null);
  });

  let memory = memories.get(joins);
  if (!memory) memories.set(joins, (memory = new WeakMap()));
  const parts = values.flatMap((value) => (Array.isArray(value) ? [value.length, ...value] : [value]));
  const known = memory.get(record);
  if (known && isSameList(known.parts, parts)) return known.view;
  const view = { ...record, ...Object.fromEntries(present.map(([property], index) => [property, values[index]])) };
  memory.set(record, { parts, view });
  return view;
}
