/** Plain data with named members; dates, files, elements and the like are values of their own. */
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
 * Merges records member by member; an absent value changes nothing. Where two values are no records, `join` gives the
 * new one: unless told otherwise, lists are merged position by position and anything else gives way to the newcomer.
 */
export function mergeDeep<T>(held: T, incoming: unknown, join: Join = byPosition): T {
  if (incoming === undefined) return held;
  if (!isRecord(held) || !isRecord(incoming)) return join(held, incoming) as T;
  const merged: Record<string, unknown> = { ...held };
  for (const [name, value] of Object.entries(incoming)) merged[name] = mergeDeep(merged[name], value, join);
  return merged as T;
}
