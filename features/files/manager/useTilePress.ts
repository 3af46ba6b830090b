import { useEffect, useRef, type MouseEvent } from "react";

/** Maximum time in milliseconds between the clicks of a double click. */
const maxDoubleClickTime = 200;

/**
 * A mouse click shows a tile's details and a double click opens it; touch, pen and keyboard open it directly. Showing the details is
 * delayed, since it moves the tiles.
 */
export function useTilePress() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return ({ detail: clickCount, nativeEvent }: MouseEvent, { open, showDetails }: { open: () => void; showDetails?: () => void }) => {
    clearTimeout(timer.current);
    const isMouse = (nativeEvent as PointerEvent).pointerType === "mouse";
    if (!isMouse || clickCount === 2) return open();
    if (clickCount === 1 && showDetails) timer.current = setTimeout(showDetails, maxDoubleClickTime);
  };
}
