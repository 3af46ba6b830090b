import { useEffect, useState } from "react";

/** The value as it last stood still for the delay, in milliseconds. */
export function useDebouncedValue<T>(value: T, delay?: number): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay || 500);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
