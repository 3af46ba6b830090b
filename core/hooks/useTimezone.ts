import { useSyncExternalStore } from "react";

const defaultZone = "utc";
let zone = defaultZone;
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Sets the time zone of the user or the company; UTC if they have none. */
export function setTimezone(selectedZone: string | null | undefined) {
  const next = selectedZone || defaultZone;
  if (next === zone) return;
  zone = next;
  for (const listener of listeners) listener();
}

/** Returns the time zone in which the user sees and selects times. */
export const useTimezone = () => ({ timezone: useSyncExternalStore(subscribe, () => zone) });
