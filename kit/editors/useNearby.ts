import { useLayoutEffect, useRef, useState } from "react";

const name = "contentvisibilityautostatechange";
/** Older browsers do not tell: there everything counts as near. */
const isTold = "ContentVisibilityAutoStateChangeEvent" in globalThis;

/**
 * Whether a part of a list is near the window. The browser decides: the element must have `content-visibility: auto`, and keeps its
 * height while nothing is in it.
 */
export function useNearby<E extends HTMLElement>() {
  const ref = useRef<E>(null);
  const [isNear, setNear] = useState(!isTold);
  // the browser tells only of changes: whoever listens later than the first drawing misses where the element stands
  useLayoutEffect(() => {
    const element = ref.current;
    if (!isTold || !element) return undefined;
    function listen(event: Event) {
      if (event.target === element) setNear(!(event as Event & { skipped: boolean }).skipped);
    }
    element.addEventListener(name, listen);
    return () => element.removeEventListener(name, listen);
  }, []);
  return { ref, isNear };
}
