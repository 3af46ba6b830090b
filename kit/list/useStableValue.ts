import { useState } from "react";
import { isSame } from "#core/lib/same.ts";

/** Returns the previous object as long as the value is deeply equal. */
export function useStableValue<T>(value: T): T {
  const [stable, setStable] = useState(value);
  if (isSame(stable, value)) return stable;
  setStable(value);
  return value;
}
