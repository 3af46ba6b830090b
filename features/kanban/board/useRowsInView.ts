import { startTransition, useEffect, useEffectEvent, useRef, useState } from "react";
import { rowsInView } from "#kit/list/visibleRows.ts";

/** What a card takes up with the gap below it. */
export const rowHeight = 105;
/** Cards are costly to draw: few are ready beyond the edges, and few come at once. */
const beyond = 4 * rowHeight;
const step = 3;

/** Which rows to draw of a column that scrolls by itself. `onView` hears of those that can really be seen. */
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
