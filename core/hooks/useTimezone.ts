import { useSyncExternalStore } from "react";

let zone = "utc";
const readers = new Set<() => void>();

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

/** Called by whoever knows the user: the profile's own zone, else the company's, else none. */
export function setTimezone(next: string | null | undefined) {
  if (zone === (next || "utc")) return;
  zone = next || "utc";
  for (const reader of readers) reader();
}

/** The zone in which the user sees and picks times. */
export const useTimezone = () => ({ timezone: useSyncExternalStore(subscribe, () => zone) });
