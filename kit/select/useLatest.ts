import { useLayoutEffect, useRef, useState } from "react";

/** What was drawn last, for functions that outlive the drawing they were made in. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}

/** The same functions at every drawing, so that parts which get them are drawn anew only when they show something else. */
export function useSteady<T extends Record<string, (...args: never[]) => unknown>>(functions: T): T {
  const latest = useLatest(functions);
  const [same] = useState(() => {
    const steady =
      (name: string) =>
      (...args: never[]) =>
        latest.current[name]!(...args);
    return Object.fromEntries(Object.keys(functions).map((name) => [name, steady(name)])) as T;
  });
  return same;
}
