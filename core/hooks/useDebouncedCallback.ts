import { useEffect, useRef } from "react";

/** Returns a function that runs `run` once for several calls in quick succession. */
export function useDebouncedCallback(run: () => unknown, delay = 200) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(run, delay);
  };
}
