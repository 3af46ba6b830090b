import { useEffect, useRef, useState } from "react";

/** Scrolls an element into view when it contains an error. */
export function useScrollOnError<E extends Element = HTMLDivElement>(initial = false) {
  const scrollRef = useRef<E>(null);
  const [isWrong, setError] = useState(initial);
  useEffect(() => {
    if (isWrong) scrollRef.current?.scrollIntoView({ behavior: "smooth", block: "center" });
  }, [isWrong]);
  return { scrollRef, setError };
}
