import { useEffect, useRef, type RefObject } from "react";

/** Menus and dialogs that were opened from a row. */
const overlays = ".MuiModal-root";

/**
 * Moves the focus to the next row when the focused one is removed, or to the element around the list if there is none. Browsers would
 * continue at the start of the page. `rows` changes with each removal.
 */
export function useRowFocus(list: RefObject<HTMLElement | null>, rows: unknown) {
  const focused = useRef<{ row: Element; index: number }>(undefined);

  useEffect(() => {
    const surrounding = list.current?.parentElement?.closest<HTMLElement>("[tabindex]");
    function trackFocus({ target }: FocusEvent) {
      const element = target as Element;
      const rowElements = [...(list.current?.children ?? [])];
      const index = rowElements.findIndex((row) => row.contains(element));
      if (index >= 0) focused.current = { row: rowElements[index]!, index };
      else if (!element.closest(overlays)) focused.current = undefined;
    }
    document.addEventListener("focusin", trackFocus);
    return () => {
      document.removeEventListener("focusin", trackFocus);
      if (focused.current && document.activeElement === document.body) surrounding?.focus({ preventScroll: true });
    };
  }, [list]);

  useEffect(() => {
    if (!focused.current || focused.current.row.isConnected || document.activeElement !== document.body) return;
    const next = list.current?.children[focused.current.index] ?? list.current?.lastElementChild;
    next?.querySelector<HTMLElement>("a[href], button")?.focus({ preventScroll: true });
  }, [list, rows]);
}
