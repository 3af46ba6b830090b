import { useEffect, useRef } from "react";

/**
 * Moves the focus into a panel when it opens, and back when it closes. Ignores panels that are open from the start, unless `comesOpened` is
 * set.
 */
export function useBorrowedFocus(isOpen: boolean, comesOpened = false) {
  const panel = useRef<HTMLElement>(null);
  const isFirst = useRef(!comesOpened);
  useEffect(() => {
    const wasOpened = isOpen && !isFirst.current;
    isFirst.current = false;
    if (!wasOpened) return;
    const lender = document.activeElement as HTMLElement | null;
    panel.current?.focus({ preventScroll: true });
    return () => {
      const { activeElement, body } = document;
      // oxlint-disable-next-line react-hooks/exhaustive-deps -- uses the panel as of closing
      if (activeElement === body || panel.current?.contains(activeElement)) lender?.focus({ preventScroll: true });
    };
  }, [isOpen]);
  return panel;
}
