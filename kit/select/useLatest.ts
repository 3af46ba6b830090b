import { useLayoutEffect, useRef } from "react";

/** What was drawn last, for functions that outlive the drawing they were made in. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
