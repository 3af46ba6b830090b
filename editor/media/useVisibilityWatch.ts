import { useEffect, useState, type RefObject } from "react";

type WatchOptions = IntersectionObserverInit & {
  /** Stops watching once the element was seen. */
  freezeOnceVisible?: boolean;
};

/** Pages scroll in this box, and a margin counts only around what scrolls. */
const scrollBox = "#app-layout-box";

/** The last report on whether an element is in or near the view. */
export function useVisibilityWatch(
  ref: RefObject<Element | null>,
  { threshold = 0, root = null, rootMargin = "0%", freezeOnceVisible = false }: WatchOptions = {},
) {
  const [report, setReport] = useState<IntersectionObserverEntry>();
  const isFrozen = freezeOnceVisible && !!report?.isIntersecting;

  useEffect(() => {
    if (isFrozen || !ref.current || !window.IntersectionObserver) return undefined;
    const around = root ?? ref.current.closest(scrollBox);
    const observer = new IntersectionObserver((reports) => setReport(reports.at(-1)), { threshold, root: around, rootMargin });
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, [ref, isFrozen, threshold, root, rootMargin]);
  return report;
}

/** Players load when they come within half a view, and stay. */
export const useIsNearViewport = (ref: RefObject<Element | null>): boolean =>
  !!useVisibilityWatch(ref, { rootMargin: "50%", freezeOnceVisible: true })?.isIntersecting;
