import { useLayoutEffect, useRef, useState } from "react";

/** Returns a ref with the value of the last render. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}

/** Returns functions with stable identities that call their latest versions, to avoid re-renders. */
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
