import { useState } from "react";

/** Returns a record or, after its deletion, its last state. The form then stays open, and the user can save the input as a new record. */
export function useLastLoaded<T extends { id: string }>(item: T | null | undefined, id?: string) {
  const [last, setLast] = useState(item);
  if (item && item !== last) setLast(item);
  return item ?? (last?.id === id ? last : null);
}
