import { startTransition, useEffect, useRef, useState } from "react";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { rowsInView, shortList, type RowRange } from "./visibleRows.ts";

const usualHeight = 44;

/** Returns the average height of rendered rows, in pixels. */
function measureRow(list: HTMLElement) {
  const { paddingTop, paddingBottom } = list.style;
  const height = list.offsetHeight - parseFloat(paddingTop || "0") - parseFloat(paddingBottom || "0");
  return height / list.childElementCount || usualHeight;
}

/**
 * Returns the range of rows near the viewport. Placeholders preserve the scroll height. While `isHeld`, the range only grows, because a row
 * is being dragged.
 */
export function useVisibleRows<E extends HTMLElement>(count: number, isHeld = false) {
  const ref = useRef<E>(null);
  // First renders only the visible rows; the others follow when the browser is idle.
  const [drawn, setDrawn] = useState<RowRange & { rowHeight: number }>(() => ({
    ...rowsInView(0, innerHeight, usualHeight, count, 0),
    rowHeight: usualHeight,
  }));
  const isLong = count > shortList;
  const isPrinted = useIsPrinted();

  useEffect(() => {
    if (!isLong) return;
    function update() {
      const list = ref.current;
      if (!list) return;
      const rowHeight = measureRow(list);
      const near = rowsInView(list.getBoundingClientRect().top, innerHeight, rowHeight, count);
      setDrawn((held) => {
        const first = isHeld ? Math.min(held.first, near.first) : near.first;
        const last = isHeld ? Math.max(held.last, near.last) : near.last;
        return first === held.first && last === held.last ? held : { first, last, rowHeight };
      });
    }
    startTransition(update);
    // Scroll events do not bubble, but can be captured at the window.
    addEventListener("scroll", update, { capture: true, passive: true });
    addEventListener("resize", update);
    return () => {
      removeEventListener("scroll", update, { capture: true });
      removeEventListener("resize", update);
    };
  }, [isLong, isHeld, count]);

  if (!isLong || isPrinted) return { ref, first: 0, last: count, style: undefined };
  const last = Math.min(drawn.last, count);
  const first = Math.min(drawn.first, last);
  const style = { paddingTop: first * drawn.rowHeight, paddingBottom: (count - last) * drawn.rowHeight };
  return { ref, first, last, style };
}
