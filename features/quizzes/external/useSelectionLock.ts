import { useCallback, useEffect, useRef } from "react";

/** Delay in milliseconds, so that the changed text of the page is rendered. */
const renderDelay = 500;

/** Returns a function that prevents selecting and copying the current text of a page. Call it again after the text has changed. */
export function useSelectionLock(id: string) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const page = document.getElementById(id);
      for (const element of page ? [page, ...page.querySelectorAll<HTMLElement>("*")] : [])
        if (getComputedStyle(element).userSelect !== "none") element.style.setProperty("user-select", "none", "important");
    }, renderDelay);
  }, [id]);
}
