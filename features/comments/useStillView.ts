import { useLayoutEffect, useRef, type RefObject } from "react";
import type { Id } from "#common/api.ts";

/** Number of frames until the heights of rows are known. */
const settling = 8;

type Seen = { id: Id; at: number };

const topOf = (id: Id) => document.getElementById(`comment-${id}`)?.getBoundingClientRect().top;

/**
 * Keeps the visible comments in place until rows that were added or removed around them have their heights. The user can scroll meanwhile.
 * The returned function must be called after each scroll with the visible rows.
 */
export function useScrollAnchor(box: RefObject<HTMLElement | null>, drawn: unknown, isMoving: boolean) {
  const read = useRef<Seen[]>([]);
  const isSettling = useRef(false);

  useLayoutEffect(() => {
    if (isMoving) read.current = [];
    const frame = box.current!;
    // the first one may have been cut off, and any of them deleted
    const seen = read.current.filter(({ id }) => topOf(id) !== undefined);
    const held = seen[1] ?? seen[0];
    if (!held) return;
    isSettling.current = true;
    let request = 0;
    function hold(frames: number) {
      const now = topOf(held!.id);
      if (now !== undefined && Math.abs(now - held!.at) > 1) frame.scrollTop += now - held!.at;
      if (frames > 0) request = requestAnimationFrame(() => hold(frames - 1));
      else isSettling.current = false;
    }
    const leave = () => {
      cancelAnimationFrame(request);
      isSettling.current = false;
    };
    hold(settling);
    const signs = ["wheel", "touchmove", "pointerdown", "keydown"];
    for (const sign of signs) frame.addEventListener(sign, leave, { passive: true });
    return () => {
      leave();
      for (const sign of signs) frame.removeEventListener(sign, leave);
    };
  }, [drawn, isMoving, box]);

  return (ids: Id[]) => {
    if (!isSettling.current) read.current = ids.map((id) => ({ id, at: topOf(id) })).filter((one): one is Seen => one.at !== undefined);
  };
}
