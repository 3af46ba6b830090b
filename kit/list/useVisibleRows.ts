import { startTransition, useEffect, useRef, useState } from "react";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { rowsInView, fullRenderLimit, type RowRange } from "./visibleRows.ts";

const defaultRowHeight = 44;
const noOverscan = 0;

/** Returns the average height of rendered rows, in pixels. */
function measureRow(list: HTMLElement) {
  const { paddingTop, paddingBottom } = list.style;
  const height = list.offsetHeight - parseFloat(paddingTop || "0") - parseFloat(paddingBottom || "0");
  return height / list.childElementCount || defaultRowHeight;
}

/**
 * Returns the range of rows near the viewport. The padding in `style` fills the space of the rows outside the range. While `isDragging`, the
 * range only grows, because the dragged row must stay mounted.
 */
export function useVisibleRows<E extends HTMLElement>(count: number, isDragging = false) {
  const ref = useRef<E>(null);
  // The first render includes only the visible rows, so that the page appears quickly. The effect adds those beyond the viewport.
  const [rendered, setRendered] = useState<RowRange & { rowHeight: number }>(() => ({
    ...rowsInView(0, innerHeight, defaultRowHeight, count, noOverscan),
    rowHeight: defaultRowHeight,
  }));
  const isLong = count > fullRenderLimit;
  const isPrinted = useIsPrinted();

  useEffect(() => {
    if (!isLong) return;
    function update() {
      const list = ref.current;
      if (!list) return;
      const rowHeight = measureRow(list);
      const near = rowsInView(list.getBoundingClientRect().top, innerHeight, rowHeight, count);
      setRendered((current) => {
        const first = isDragging ? Math.min(current.first, near.first) : near.first;
        const last = isDragging ? Math.max(current.last, near.last) : near.last;
        return first === current.first && last === current.last ? current : { first, last, rowHeight };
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
  }, [isLong, isDragging, count]);

  if (!isLong || isPrinted) return { ref, first: 0, last: count, style: undefined };
  const last = Math.min(rendered.last, count);
  const first = Math.min(rendered.first, last);
  const style = { paddingTop: first * rendered.rowHeight, paddingBottom: (count - last) * rendered.rowHeight };
  return { ref, first, last, style };
}
