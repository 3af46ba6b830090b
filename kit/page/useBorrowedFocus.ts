import { useEffect, useRef } from "react";

/**
 * The keyboard goes on in a panel that opens beside the page and, once that has closed, where it was before. Nobody has
 * opened what is open from the start, unless it is only there because somebody did.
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
      // oxlint-disable-next-line react-hooks/exhaustive-deps -- the panel as it is when it closes
      if (activeElement === body || panel.current?.contains(activeElement)) lender?.focus({ preventScroll: true });
    };
  }, [isOpen]);
  return panel;
}
