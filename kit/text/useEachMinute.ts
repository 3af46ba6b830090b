import { useSyncExternalStore } from "react";

const minute = 60_000;
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval>;
const notify = () => {
  for (const listener of listeners) listener();
};

/** A single timer, since lists show a time in each row. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) {
    timer = setInterval(notify, minute);
    // Timers do not run while the computer sleeps.
    document.addEventListener("visibilitychange", notify);
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    document.removeEventListener("visibilitychange", notify);
  };
}

/** Returns a text that depends on the current time, updated every minute. It renders only if the text has changed. */
export const useEachMinute = (read: () => string): string => useSyncExternalStore(subscribe, read);
