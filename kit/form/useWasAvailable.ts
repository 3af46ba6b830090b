import { useState } from "react";

/** Returns whether a value is available, or was at any time since the form opened. */
export function useWasAvailable(isAvailable: boolean) {
  const [wasAvailable, setWasAvailable] = useState(isAvailable);
  if (isAvailable && !wasAvailable) setWasAvailable(true);
  return isAvailable || wasAvailable;
}
