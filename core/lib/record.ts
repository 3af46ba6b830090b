/** Checks for a plain object. Dates, files, elements and other instances return false. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  if (typeof value !== "object" || value === null || "$$typeof" in value) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

type Join = (held: unknown, incoming: unknown) => unknown;

const byPosition: Join = (held, incoming) =>
  Array.isArray(held) && Array.isArray(incoming)
    ? Array.from({ length: Math.max(held.length, incoming.length) }, (_, index) => mergeDeep(held[index], incoming[index]))
    : incoming;

/**
 * Merges objects recursively; undefined values change nothing. `join` merges values that are not objects. By default, lists are merged by
 * index, and other values are replaced.
 */
export function mergeDeep<T>(held: T, incoming: unknown, join: Join = byPosition): T {
  if (incoming === undefined) return held;
  if (!isRecord(held) || !isRecord(incoming)) return join(held, incoming) as T;
  const merged: Record<string, unknown> = { ...held };
  for (const [name, value] of Object.entries(incoming)) merged[name] = mergeDeep(merged[name], value, join);
  return merged as T;
}
