import { useSyncExternalStore } from "react";

function subscribe(follow: () => void) {
  addEventListener("online", follow);
  addEventListener("offline", follow);
  return () => {
    removeEventListener("online", follow);
    removeEventListener("offline", follow);
  };
}

export const useOnlineStatus = () => useSyncExternalStore(subscribe, () => navigator.onLine);
