/*
 * Re-renders components when the browser's connection state changes.
 */
import { useSyncExternalStore } from "react";

/**
 * Kept outside the hook, because a new function per render would make React subscribe again.
 */
function subscribe(listener: () => void) {
  addEventListener("online", listener);
  addEventListener("offline", listener);
  return () => {
    removeEventListener("online", listener);
    removeEventListener("offline", listener);
  };
}

export const useOnlineStatus = () => useSyncExternalStore(subscribe, () => navigator.onLine);
