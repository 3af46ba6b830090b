import { useEffect, useState, type RefObject } from "react";

type WatchOptions = IntersectionObserverInit & {
  /** Stops observing after the element was visible. */
  freezeOnceVisible?: boolean;
};

/** Scroll container of pages, to which the observer's margin applies. */
const scrollBox = "#app-layout-box";

/** Returns the latest observation of whether an element is in or near the viewport. */
export function useVisibilityWatch(
  ref: RefObject<Element | null>,
  { threshold = 0, root = null, rootMargin = "0%", freezeOnceVisible = false }: WatchOptions = {},
) {
  const [entry, setEntry] = useState<IntersectionObserverEntry>();
  const isFrozen = freezeOnceVisible && !!entry?.isIntersecting;

  useEffect(() => {
    if (isFrozen || !ref.current || !window.IntersectionObserver) return undefined;
    const container = root ?? ref.current.closest(scrollBox);
    const observer = new IntersectionObserver((reports) => setEntry(reports.at(-1)), { threshold, root: container, rootMargin });
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, [ref, isFrozen, threshold, root, rootMargin]);
  return entry;
}

/** Returns true once an element was less than half a viewport away. */
export const useIsNearViewport = (ref: RefObject<Element | null>): boolean =>
  !!useVisibilityWatch(ref, { rootMargin: "50%", freezeOnceVisible: true })?.isIntersecting;
