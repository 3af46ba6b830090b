import { useRef, type TouchEvent } from "react";

const farEnough = 60;

/** Changes the period on a horizontal swipe. */
export function useSwipe(turn: (by: number) => void) {
  const start = useRef<{ x: number; y: number }>(undefined);
  return {
    onTouchStart({ touches: { 0: one, length } }: TouchEvent) {
      // On a zoomed page, swiping scrolls.
      const isLarger = (window.visualViewport?.scale ?? 1) > 1.01;
      start.current = one && length === 1 && !isLarger ? { x: one.clientX, y: one.clientY } : undefined;
    },
    onTouchEnd({ changedTouches: { 0: one } }: TouchEvent) {
      if (!start.current || !one) return;
      const [across, down] = [one.clientX - start.current.x, one.clientY - start.current.y];
      if (Math.abs(across) > farEnough && Math.abs(across) > 2 * Math.abs(down)) turn(across > 0 ? -1 : 1);
    },
  };
}
