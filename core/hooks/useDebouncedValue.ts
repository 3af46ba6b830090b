import { useEffect, useState } from "react";

/** Returns the value after it has not changed for `delay` milliseconds. */
export function useDebouncedValue<T>(value: T, delay?: number): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay || 500);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
