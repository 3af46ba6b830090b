/*
 * Measures an element through the returned ref, which must be attached on mount because the effect
 * runs only once.
 */
import { useLayoutEffect, useRef, useState } from "react";

/** Returns the size of an element, updated on every change. */
export function useSize<E extends HTMLElement>() {
  const ref = useRef<E>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  useLayoutEffect(() => {
    const element = ref.current!;
    const measure = () => setSize({ width: element.clientWidth, height: element.clientHeight });
    // Measures before the browser paints, so the first visible frame doesn't use 0 by 0.
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return { ref, ...size };
}
