import { startTransition, useEffect, useEffectEvent, useRef, useState } from "react";
import { rowsInView } from "#kit/list/visibleRows.ts";

/** Height in pixels of a card and the gap below it. */
export const rowHeight = 105;
/** Distance in pixels beyond the visible area in which cards are rendered; kept short, since cards are expensive. */
const beyond = 4 * rowHeight;
const step = 3;

/** Returns which rows of a scrolling column to render. `onView` is called with the visible ones. */
export function useRowsInView(count: number, onView: (first: number, last: number) => void) {
  const box = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(() => rowsInView(0, innerHeight, rowHeight, count, 0, step));
  const look = useEffectEvent(() => {
    const { scrollTop, clientHeight } = box.current!;
    onView(Math.floor(scrollTop / rowHeight), Math.ceil((scrollTop + clientHeight) / rowHeight));
    const near = rowsInView(-scrollTop, clientHeight, rowHeight, count, beyond, step);
    startTransition(() => setDrawn((held) => (held.first === near.first && held.last === near.last ? held : near)));
  });

  useEffect(() => look(), [count]);
  useEffect(() => {
    const element = box.current!;
    const observer = new ResizeObserver(() => look());
    observer.observe(element);
    element.addEventListener("scroll", look, { passive: true });
    return () => {
      observer.disconnect();
      element.removeEventListener("scroll", look);
    };
  }, []);
  return { box, first: drawn.first, last: Math.min(drawn.last, count) };
}
