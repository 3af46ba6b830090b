import { current, isDraft } from "@reduxjs/toolkit";
import { isSame } from "../lib/same.ts";

/**
 * Lays incoming records over the known ones, member by member, inside a reducer. What a reply leaves out stays,
 * and a record that brings nothing new stays the same object, so that nothing is drawn again for it.
 * `extra` adds what follows from the merged record.
 */
export function mergeEntities<T extends object>(
  entities: Record<string, T>,
  incoming: Record<string, Partial<NoInfer<T>>>,
  extra?: (record: Partial<T>) => Partial<T>,
): Record<string, T> {
  // Comparing thousands of records through the reducer's draft takes several times as long.
  const known = isDraft(entities) ? (current(entities as object) as Record<string, T>) : entities;
  for (const [id, record] of Object.entries(incoming)) {
    const old = known[id];
    const news = Object.entries({ ...record, ...extra?.({ ...old, ...record } as Partial<T>) }).filter(
      ([property, value]) => !old || !Object.hasOwn(old, property) || !isSame(old[property as keyof T], value),
    );
    if (!old || news.length) entities[id] = { ...old, ...Object.fromEntries(news) } as T;
  }
  return entities;
}
