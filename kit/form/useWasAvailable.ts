import { useState } from "react";

/** Returns whether a value has been available since the form opened. Later reloads do not reset it. */
export function useWasAvailable(isAvailable: boolean) {
  const [wasAvailable, setWasAvailable] = useState(isAvailable);
  if (isAvailable && !wasAvailable) setWasAvailable(true);
  return isAvailable || wasAvailable;
}
