import { useLayoutEffect, useRef, useState } from "react";

const eventName = "contentvisibilityautostatechange";
/** In older browsers, which lack the event, every element counts as near. */
const isSupported = "ContentVisibilityAutoStateChangeEvent" in globalThis;

/**
 * Returns whether an element is near the viewport. The element needs `content-visibility: auto`, and `contain-intrinsic-height: auto …` to
 * keep its height while it is empty.
 */
export function useNearby<E extends HTMLElement>() {
  const ref = useRef<E>(null);
  const [isNear, setNear] = useState(!isSupported);
  // Subscribes before the first paint, because browsers only report changes.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!isSupported || !element) return undefined;
    function update(event: Event) {
      if (event.target === element) setNear(!(event as Event & { skipped: boolean }).skipped);
    }
    element.addEventListener(eventName, update);
    return () => element.removeEventListener(eventName, update);
  }, []);
  return { ref, isNear };
}
