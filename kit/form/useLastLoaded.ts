import { useState } from "react";

/** Returns the last state of a record, so that its form stays open after a deletion and the input can be saved elsewhere. */
export function useLastLoaded<T extends { id: string }>(item: T | null | undefined, id?: string) {
  const [last, setLast] = useState(item);
  if (item && item !== last) setLast(item);
  return item ?? (last?.id === id ? last : null);
}
