/*
 * Places a tooltip right of and below the pointer, measures it together with its parent element,
 * and moves it to the other side where it would overflow.
 */
import { useLayoutEffect, useRef, useState, type ReactNode } from "react";
import type { TooltipPosition } from "./useActiveDatum.ts";

/** Distance in pixels from the pointer. */
const gap = 10;

/** Tooltip that follows the pointer and flips at the edges of the chart. */
export function ChartTip({ position, children }: { position: TooltipPosition; children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  // Before the first measurement, the infinite container keeps both flips off.
  const [size, setSize] = useState({ width: 0, height: 0, container: { width: Infinity, height: Infinity } });
  // Runs before the browser paints, so the unflipped position is not seen. Setting the size
  // renders again with the same children, which does not trigger another measurement.
  useLayoutEffect(() => {
    const { offsetWidth: width, offsetHeight: height, parentElement } = ref.current!;
    setSize({ width, height, container: { width: parentElement!.clientWidth, height: parentElement!.clientHeight } });
  }, [children]);
  // With x 280, width 60 and a container of 300, 350 is too far right, so left becomes 210.
  const left = position.x + gap + size.width > size.container.width ? position.x - size.width - gap : position.x + gap;
  const top = position.y + gap + size.height > size.container.height ? position.y - size.height - gap : position.y + gap;
  return (
    <div
      ref={ref}
      role="status"
      style={{ transform: `translate(${Math.max(0, left)}px, ${top}px)` }}
      className="pointer-events-none absolute top-0 left-0 z-10 w-max max-w-[min(240px,100%)] rounded-md bg-tip px-2.5 py-1.5 text-xs wrap-anywhere text-tip-text shadow-float"
    >
      {children}
    </div>
  );
}
