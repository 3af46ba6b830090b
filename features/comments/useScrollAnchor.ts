import { useLayoutEffect, useRef, type RefObject } from "react";
import type { Id } from "#common/api.ts";

/** Number of frames until rows have their final heights. */
const settleFrames = 8;

type Anchor = { id: Id; top: number };

const topOf = (id: Id) => document.getElementById(`comment-${id}`)?.getBoundingClientRect().top;

/**
 * Keeps the visible comments in place until rows that were added or removed around them have their heights. The user can scroll meanwhile.
 * The returned function must be called after each scroll with the visible rows.
 */
export function useScrollAnchor(box: RefObject<HTMLElement | null>, rendered: unknown, isScrollingToTarget: boolean) {
  const anchors = useRef<Anchor[]>([]);
  const isSettling = useRef(false);

  useLayoutEffect(() => {
    if (isScrollingToTarget) anchors.current = [];
    const container = box.current!;
    // prefers the second visible comment, because the first may be partly hidden; deleted ones are skipped
    const remaining = anchors.current.filter(({ id }) => topOf(id) !== undefined);
    const anchor = remaining[1] ?? remaining[0];
    if (!anchor) return;
    isSettling.current = true;
    let request = 0;
    function restorePosition(frames: number) {
      const top = topOf(anchor!.id);
      if (top !== undefined && Math.abs(top - anchor!.top) > 1) container.scrollTop += top - anchor!.top;
      if (frames > 0) request = requestAnimationFrame(() => restorePosition(frames - 1));
      else isSettling.current = false;
    }
    const stop = () => {
      cancelAnimationFrame(request);
      isSettling.current = false;
    };
    restorePosition(settleFrames);
    const userEvents = ["wheel", "touchmove", "pointerdown", "keydown"];
    for (const type of userEvents) container.addEventListener(type, stop, { passive: true });
    return () => {
      stop();
      for (const type of userEvents) container.removeEventListener(type, stop);
    };
  }, [rendered, isScrollingToTarget, box]);

  return (ids: Id[]) => {
    if (!isSettling.current)
      anchors.current = ids.map((id) => ({ id, top: topOf(id) })).filter((one): one is Anchor => one.top !== undefined);
  };
}
