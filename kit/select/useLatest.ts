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
export function useStableFunctions<T extends Record<string, (...args: never[]) => unknown>>(functions: T): T {
  const latest = useLatest(functions);
  const [stable] = useState(() => {
    const callLatest =
      (name: string) =>
      (...args: never[]) =>
        latest.current[name]!(...args);
    return Object.fromEntries(Object.keys(functions).map((name) => [name, callLatest(name)])) as T;
  });
  return stable;
}
