import { useLayoutEffect, useRef, useState } from "react";
import { rowsNear, shortList } from "./visibleRows.ts";

const usualHeight = 44;

/**
 * Which rows of a long list to draw: those near the window. Room is kept for the others, so the list scrolls as if all
 * were there, whatever it is that scrolls. While `isHeld` rows come but do not go: one of them is being dragged.
 */
export function useVisibleRows<E extends HTMLElement>(count: number, isHeld = false) {
  const ref = useRef<E>(null);
  const [drawn, setDrawn] = useState({ first: 0, last: shortList, rowHeight: usualHeight });
  const isLong = count > shortList;

  useLayoutEffect(() => {
    if (!isLong) return;
    function update() {
      const list = ref.current;
      if (!list) return;
      const { top } = list.getBoundingClientRect();
      setDrawn((held) => {
        const rows = list.childElementCount;
        const { paddingTop, paddingBottom } = list.style;
        const height = list.offsetHeight - parseFloat(paddingTop || "0") - parseFloat(paddingBottom || "0");
        const rowHeight = rows && height ? height / rows : held.rowHeight;
        const near = rowsNear(top, innerHeight, rowHeight, count);
        const first = isHeld ? Math.min(held.first, near.first) : near.first;
        const last = isHeld ? Math.max(held.last, near.last) : near.last;
        return first === held.first && last === held.last ? held : { first, last, rowHeight };
      });
    }
    update();
    // scrolling does not bubble, but on its way down it passes the window
    addEventListener("scroll", update, { capture: true, passive: true });
    addEventListener("resize", update);
    return () => {
      removeEventListener("scroll", update, { capture: true });
      removeEventListener("resize", update);
    };
  }, [isLong, isHeld, count]);

  if (!isLong) return { ref, first: 0, last: count, style: undefined };
  const last = Math.min(drawn.last, count);
  const first = Math.min(drawn.first, last);
  const style = { paddingTop: first * drawn.rowHeight, paddingBottom: (count - last) * drawn.rowHeight };
  return { ref, first, last, style };
}
