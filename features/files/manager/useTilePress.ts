import { useEffect, useRef, type MouseEvent } from "react";

/** Maximum time in milliseconds between the clicks of a double click. */
const doubleClick = 200;

/**
 * A mouse click shows a tile's details and a double click opens it; touch, pen and keyboard open it directly. Showing the details is
 * delayed, since it moves the tiles.
 */
export function useTilePress() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return ({ detail, nativeEvent }: MouseEvent, open: () => void, select?: () => void) => {
    clearTimeout(timer.current);
    if (detail === 2 || (nativeEvent as PointerEvent).pointerType !== "mouse") return open();
    if (detail === 1 && select) timer.current = setTimeout(select, doubleClick);
  };
}
