import { useEffect, useRef, type MouseEvent } from "react";

/** The second press of a double click comes within this time. */
const doubleClick = 200;

/**
 * With a mouse one press tells about a tile and two open it; a finger, a pen and the keyboard open it at once.
 * What tells about it waits, since it moves the tiles.
 */
export function useTilePress() {
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);
  return ({ detail, nativeEvent }: MouseEvent, open: () => void, select?: () => void) => {
    clearTimeout(waiting.current);
    if (detail === 2 || (nativeEvent as PointerEvent).pointerType !== "mouse") return open();
    if (detail === 1 && select) waiting.current = setTimeout(select, doubleClick);
  };
}
