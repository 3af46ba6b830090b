/** Checks for a plain object. Dates, files, React elements and other instances return false. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  if (typeof value !== "object" || value === null || "$$typeof" in value) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

type Join = (current: unknown, incoming: unknown) => unknown;

const byPosition: Join = (current, incoming) =>
  Array.isArray(current) && Array.isArray(incoming)
    ? Array.from({ length: Math.max(current.length, incoming.length) }, (_, index) => mergeDeep(current[index], incoming[index]))
    : incoming;

/**
 * Merges objects recursively; undefined values change nothing. `join` merges values that are not objects. By default, lists are merged by
 * index, and other values are replaced.
 */
export function mergeDeep<T>(current: T, incoming: unknown, join: Join = byPosition): T {
  if (incoming === undefined) return current;
  if (!isRecord(current) || !isRecord(incoming)) return join(current, incoming) as T;
  const merged: Record<string, unknown> = { ...current };
  for (const [name, value] of Object.entries(incoming)) merged[name] = mergeDeep(merged[name], value, join);
  return merged as T;
}
