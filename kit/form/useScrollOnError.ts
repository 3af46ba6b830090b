import { useEffect, useRef, useState } from "react";

/** Scrolls an element into view when it contains an error. */
export function useScrollOnError<E extends Element = HTMLDivElement>(initial = false) {
  const scrollRef = useRef<E>(null);
  const [hasError, setError] = useState(initial);
  useEffect(() => {
    if (hasError) scrollRef.current?.scrollIntoView({ behavior: "smooth", block: "center" });
  }, [hasError]);
  return { scrollRef, setError };
}
