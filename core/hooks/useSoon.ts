import { useEffect, useRef } from "react";

/** Runs something once when several reasons for it come one after the other. */
export function useDebouncedCallback(run: () => unknown, delay = 200) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(run, delay);
  };
}
