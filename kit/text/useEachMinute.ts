import { useSyncExternalStore } from "react";

const minute = 60_000;
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval>;
const look = () => {
  for (const listener of listeners) listener();
};

/** One timer for all: a list has a time in each of its rows. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) {
    timer = setInterval(look, minute);
    // a machine that slept has missed its minutes
    document.addEventListener("visibilitychange", look);
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    document.removeEventListener("visibilitychange", look);
  };
}

/** A text that depends on the present time, read again each minute. It renders only when it has changed. */
export const useEachMinute = (read: () => string): string => useSyncExternalStore(subscribe, read);
