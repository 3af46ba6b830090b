import { useSyncExternalStore } from "react";

let zone = "utc";
const readers = new Set<() => void>();

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

/** Sets the time zone: the profile's, otherwise the company's, otherwise none. */
export function setTimezone(next: string | null | undefined) {
  if (zone === (next || "utc")) return;
  zone = next || "utc";
  for (const reader of readers) reader();
}

/** Returns the time zone in which the user sees and selects times. */
export const useTimezone = () => ({ timezone: useSyncExternalStore(subscribe, () => zone) });
