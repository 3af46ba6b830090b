import { current, isDraft } from "@reduxjs/toolkit";
import { isSame } from "../lib/same.ts";

/**
 * Merges incoming records into cached ones, property by property, inside a reducer. Missing properties are kept, and unchanged records keep
 * their identity, which avoids re-renders. `extra` adds derived properties.
 */
export function mergeEntities<T extends object>(
  entities: Record<string, T>,
  incoming: Record<string, Partial<NoInfer<T>>>,
  extra?: (record: Partial<T>) => Partial<T>,
): Record<string, T> {
  // Compares with the plain records, which is several times faster than with Immer's draft.
  const cached = isDraft(entities) ? (current(entities as object) as Record<string, T>) : entities;
  for (const [id, record] of Object.entries(incoming)) {
    const old = cached[id];
    const changes = Object.entries({ ...record, ...extra?.({ ...old, ...record } as Partial<T>) }).filter(
      ([property, value]) => !old || !Object.hasOwn(old, property) || !isSame(old[property as keyof T], value),
    );
    if (!old || changes.length) entities[id] = { ...old, ...Object.fromEntries(changes) } as T;
  }
  return entities;
}
