import { useSyncExternalStore } from "react";

let zone = "utc";
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Sets the time zone: the profile's, otherwise the company's, otherwise none. */
export function setTimezone(next: string | null | undefined) {
  if (zone === (next || "utc")) return;
  zone = next || "utc";
  for (const listener of listeners) listener();
}

/** Returns the time zone in which the user sees and selects times. */
export const useTimezone = () => ({ timezone: useSyncExternalStore(subscribe, () => zone) });
