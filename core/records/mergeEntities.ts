import { isSame } from "../lib/same.ts";

/**
 * Lays incoming records over the known ones, member by member, inside a reducer. What a reply leaves out stays,
 * and a record that brings nothing new stays the same object, so that nothing is drawn again for it.
 */
export function mergeEntities<T extends object>(
  entities: Record<string, T>,
  incoming: Record<string, Partial<T>>,
  extra?: (record: Partial<T>) => Partial<T>,
): Record<string, T> {
  for (const [id, record] of Object.entries(incoming)) {
    const known = entities[id];
    const news = Object.entries({ ...record, ...extra?.(record) }).filter(
      ([member, value]) => !known || !Object.hasOwn(known, member) || !isSame(known[member as keyof T], value),
    );
    if (!known || news.length) entities[id] = { ...known, ...Object.fromEntries(news) } as T;
  }
  return entities;
}
