import { useEffect, useRef } from "react";

/**
 * Moves the focus into a panel when it opens, and back when it closes. A panel that is open on mount only receives the focus if
 * `isMountedOnOpen` is set.
 */
export function usePanelFocus(isOpen: boolean, isMountedOnOpen = false) {
  const panel = useRef<HTMLElement>(null);
  const ignoresMount = useRef(!isMountedOnOpen);
  useEffect(() => {
    const wasOpened = isOpen && !ignoresMount.current;
    ignoresMount.current = false;
    if (!wasOpened) return;
    const previousFocus = document.activeElement as HTMLElement | null;
    panel.current?.focus({ preventScroll: true });
    return () => {
      const { activeElement, body } = document;
      // oxlint-disable-next-line react-hooks/exhaustive-deps -- uses the panel as of closing
      if (activeElement === body || panel.current?.contains(activeElement)) previousFocus?.focus({ preventScroll: true });
    };
  }, [isOpen]);
  return panel;
}
