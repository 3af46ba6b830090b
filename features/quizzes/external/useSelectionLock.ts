import { useCallback, useEffect, useRef } from "react";

const renderDelay = 500;

/** Returns a function that prevents selecting and copying the current text of a page. Text that is added later needs another call. */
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
