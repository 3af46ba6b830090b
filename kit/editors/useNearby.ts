import { useEffect, useRef, useState } from "react";

const name = "contentvisibilityautostatechange";
/** Older browsers do not tell: there everything counts as near. */
const isTold = "ContentVisibilityAutoStateChangeEvent" in globalThis;

/**
 * Whether a part of a long list is near the window. The browser decides: the element must have `content-visibility: auto`,
 * and keeps its height while nothing is in it.
 */
export function useNearby<E extends HTMLElement>(isLong: boolean) {
  const ref = useRef<E>(null);
  const [isNear, setNear] = useState(!isTold);
  useEffect(() => {
    const element = ref.current;
    if (!isTold || !isLong || !element) return undefined;
    function listen(event: Event) {
      if (event.target === element) setNear(!(event as Event & { skipped: boolean }).skipped);
    }
    element.addEventListener(name, listen);
    return () => element.removeEventListener(name, listen);
  }, [isLong]);
  return { ref, isNear: !isLong || isNear };
}
