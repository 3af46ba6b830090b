import { startTransition, useEffect, useEffectEvent, useRef, useState } from "react";
import { rowsInView } from "#kit/list/visibleRows.ts";

/** Height in pixels of a card and the gap below it. */
export const rowHeight = 105;
/** Distance in pixels beyond the visible area in which cards are rendered; kept short, since cards are expensive. */
const overscan = 4 * rowHeight;

/**
 * Returns which rows of a scrolling column to render: from `firstRow` up to, but not including, `endRow`. `onVisibleRowsChange` is called
 * with the range of the visible rows only.
 */
export function useRowsInView(count: number, onVisibleRowsChange: (first: number, end: number) => void) {
  const box = useRef<HTMLDivElement>(null);
  const [range, setRange] = useState(() => rowsInView(0, innerHeight, rowHeight, count, 0));
  const update = useEffectEvent(() => {
    const { scrollTop, clientHeight } = box.current!;
    onVisibleRowsChange(Math.floor(scrollTop / rowHeight), Math.ceil((scrollTop + clientHeight) / rowHeight));
    const next = rowsInView(-scrollTop, clientHeight, rowHeight, count, overscan);
    startTransition(() => setRange((current) => (current.first === next.first && current.last === next.last ? current : next)));
  });

  useEffect(() => update(), [count]);
  useEffect(() => {
    const element = box.current!;
    const observer = new ResizeObserver(() => update());
    observer.observe(element);
    element.addEventListener("scroll", update, { passive: true });
    return () => {
      observer.disconnect();
      element.removeEventListener("scroll", update);
    };
  }, []);
  // `range.last` is the first row after the range.
  return { box, firstRow: range.first, endRow: Math.min(range.last, count) };
}
