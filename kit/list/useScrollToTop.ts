import { useEffectEvent, useLayoutEffect, useRef, type RefObject } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";

type ScrollToTopOptions = {
  list: unknown[];
  status?: RequestStatus;
  /** Changes with the page, search or order. */
  scrollKey?: string;
};

/** Scrolls to the top when the rows of another page, search or order are loaded. Until then, the previous rows stay in place. */
export function useScrollToTop(container: RefObject<HTMLElement | null>, { list, status, scrollKey }: ScrollToTopOptions) {
  const lastKey = useRef(scrollKey);
  const scrollIfChanged = useEffectEvent(() => {
    if (lastKey.current === scrollKey || status === "loading" || !container.current) return;
    lastKey.current = scrollKey;
    container.current.scrollTo({ top: 0, behavior: "instant" });
    // If the page scrolls instead of the container, the container's top may be above the window.
    if (container.current.getBoundingClientRect().top < 0) container.current.scrollIntoView({ behavior: "instant" });
  });
  useLayoutEffect(() => scrollIfChanged(), [list, status]);
}
