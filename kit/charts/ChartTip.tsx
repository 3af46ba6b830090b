import { useLayoutEffect, useRef, useState, type ReactNode } from "react";
import type { TooltipPosition } from "./usePointing.ts";

const gap = 10;

/** Tooltip that follows the pointer and flips at the edges of the chart. */
export function ChartTip({ at, children }: { at: TooltipPosition; children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState({ width: 0, height: 0, room: { width: Infinity, height: Infinity } });
  useLayoutEffect(() => {
    const { offsetWidth: width, offsetHeight: height, parentElement } = ref.current!;
    setSize({ width, height, room: { width: parentElement!.clientWidth, height: parentElement!.clientHeight } });
  }, [children]);
  const left = at.x + gap + size.width > size.room.width ? at.x - size.width - gap : at.x + gap;
  const top = at.y + gap + size.height > size.room.height ? at.y - size.height - gap : at.y + gap;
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
