import { useState } from "react";
import { isSame } from "#core/lib/same.ts";

/** Returns the previous object as long as the value is deeply equal. */
export function useSameValue<T>(value: T): T {
  const [held, setHeld] = useState(value);
  if (isSame(held, value)) return held;
  setHeld(value);
  return value;
}
