import { useState } from "react";
import { isSame } from "#core/lib/same.ts";

/** Plain data that is written anew with each drawing, but stays the same object as long as it says the same. */
export function useSameValue<T>(value: T): T {
  const [held, setHeld] = useState(value);
  if (isSame(held, value)) return held;
  setHeld(value);
  return value;
}
