import { useRef, type TouchEvent } from "react";

/** Minimum length of a swipe in pixels. */
const minDistance = 60;

/** Changes the period on a horizontal swipe. */
export function useSwipe(onMovePeriod: (by: number) => void) {
  const start = useRef<{ x: number; y: number }>(undefined);
  return {
    onTouchStart({ touches: { 0: touch, length } }: TouchEvent) {
      // On a zoomed page, swiping scrolls.
      const isZoomed = (window.visualViewport?.scale ?? 1) > 1.01;
      start.current = touch && length === 1 && !isZoomed ? { x: touch.clientX, y: touch.clientY } : undefined;
    },
    onTouchEnd({ changedTouches: { 0: touch } }: TouchEvent) {
      if (!start.current || !touch) return;
      const [across, down] = [touch.clientX - start.current.x, touch.clientY - start.current.y];
      if (Math.abs(across) > minDistance && Math.abs(across) > 2 * Math.abs(down)) onMovePeriod(across > 0 ? -1 : 1);
    },
  };
}
