import { useSyncExternalStore } from "react";

let isPrinted = false;
const listeners = new Set<() => void>();
function update({ type }: Event) {
  isPrinted = type === "beforeprint";
  for (const listener of listeners) listener();
}
for (const type of ["beforeprint", "afterprint"]) globalThis.addEventListener?.(type, update);

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Returns whether the page is being printed. It then has to contain everything that would otherwise appear on scrolling. */
export const useIsPrinted = () => useSyncExternalStore(subscribe, () => isPrinted);
