import type { Id, Records } from "#common/api.ts";
import { joinsWithAdded } from "./additions.ts";

/**
 * Maps properties that contain ids to the kind of record that they refer to. `{ position: "position" }` joins a record;
 * `{ children: { kind: "child", joins: { gender: "gender" } } }` joins records with relations of their own. Without a `kind`, the property
 * contains plain objects with ids in their properties.
 */
export type Joins = { [property: string]: string | { kind?: string; joins: Joins } };

type Row = Record<string, unknown>;
type CachedJoin = { dependencies: unknown[]; result: object };
const cache = new WeakMap<Joins, WeakMap<object, CachedJoin>>();

const isSameList = (a: unknown[], b: unknown[]) => a.length === b.length && a.every((element, index) => element === b[index]);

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

  function joinOne(target: Joins[string], value: unknown) {
    if (typeof target === "string") return records[target]?.[value as Id];
    return target.kind ? join(records, target.kind, value as Id, target.joins) : joinProperties(records, value as Row, target.joins);
  }
  const values = present.map(([property, target]) => {
    const value = record[property];
    if (Array.isArray(value)) return value.map((entry) => joinOne(target, entry)).filter((found) => !!found);
    return value === null ? null : (joinOne(target, value) ?? null);
  });

  let byRecord = cache.get(joins);
  if (!byRecord) cache.set(joins, (byRecord = new WeakMap()));
  // With the length of each list, a record that moves to the next list counts as a change.
  const dependencies = values.flatMap((value) => (Array.isArray(value) ? [value.length, ...value] : [value]));
  const cached = byRecord.get(record);
  if (cached && isSameList(cached.dependencies, dependencies)) return cached.result;
  const result = { ...record, ...Object.fromEntries(present.map(([property], index) => [property, values[index]])) };
  byRecord.set(record, { dependencies, result });
  return result;
}
