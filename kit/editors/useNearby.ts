import { useLayoutEffect, useRef, useState } from "react";

const name = "contentvisibilityautostatechange";
/** Older browsers lack this event. There, everything counts as near. */
const isTold = "ContentVisibilityAutoStateChangeEvent" in globalThis;

/** Returns whether an element is near the viewport. It needs `content-visibility: auto`, and keeps its height while empty. */
export function useNearby<E extends HTMLElement>() {
  const ref = useRef<E>(null);
  const [isNear, setNear] = useState(!isTold);
  // Subscribes before the first paint, because browsers only report changes.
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
