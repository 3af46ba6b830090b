import { useState } from "react";

/** A form over a record that is deleted meanwhile stays as it is: what was typed there can still be taken along. */
export function useLastLoaded<T extends { id: string }>(item: T | null | undefined, id?: string) {
  const [last, setLast] = useState(item);
  if (item && item !== last) setLast(item);
  return item ?? (last?.id === id ? last : null);
}
