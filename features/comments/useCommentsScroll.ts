import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { VirtualizerHandle } from "virtua";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { isSame } from "#core/lib/same.ts";
import { joinsOf } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { loadedRange } from "./positions.ts";
import { isFarFromEnd, isTargetLoaded, nextRendered, nextPageToLoad, type Destination, type RenderedComments } from "./scrolling.ts";
import { useComments, useThread, type CommentEntry, type CommentThread } from "./store.ts";
import { useScrollAnchor } from "./useScrollAnchor.ts";

const joins = joinsOf("comment", ["user", "files"]);

/** The topmost visible comment, and the scroll position. */
type View = { top?: Id | undefined; isAtEnd: boolean; isFarFromEnd: boolean };

/** Distance from the end, in pixels, up to which the list stays scrolled to its end when it grows. */
const endTolerance = 24;

/** Number of frames without a change after which the scroll position is final. */
const stableFrames = 3;
/** Maximum number of frames to wait for a final scroll position. */
const maxFrames = 40;

/**
 * Repeats `scroll` until the position no longer changes, because the heights of rows are only known after rendering. Returns a function
 * that stops it.
 */
function scrollUntilStable(box: HTMLElement, scroll: () => void, onStable: () => void) {
  let frame = 0;
  function scrollAgain(stableFramesLeft: number, framesLeft: number, previousTop?: number) {
    scroll();
    const top = box.scrollTop;
    if (stableFramesLeft === 0 || framesLeft === 0) return onStable();
    frame = requestAnimationFrame(() => scrollAgain(top === previousTop ? stableFramesLeft - 1 : stableFrames, framesLeft - 1, top));
  }
  scrollAgain(stableFrames, maxFrames);
  return () => cancelAnimationFrame(frame);
}

/** Returns the destination until the list has scrolled there. `destination` must be a new object for each request to scroll. */
function useScrollGoal(destination: Destination) {
  const [goal, setGoal] = useState<Destination | null>(destination);
  const [lastDestination, setLastDestination] = useState(destination);
  if (lastDestination !== destination) {
    setLastDestination(destination);
    setGoal(destination);
  }
  return [goal, setGoal] as const;
}

/** Decides which comments are rendered and where the list is scrolled. New and deleted comments do not move the visible ones. */
export function useCommentsScroll(thread: CommentThread, destination: Destination) {
  const { load } = useComments();
  const { positions, status, isLoaded } = useThread(thread.entityId);
  const [goal, setGoal] = useScrollGoal(destination);
  const [rendered, setRendered] = useState<RenderedComments<CommentEntry>>({ comments: [], isShifted: false });
  /** The loaded comments around this one are shown; null shows the newest. */
  const [centerId, setCenterId] = useState<Id | null>(null);
  const isCenterDeleted = !!centerId && !positions.includes(centerId);
  if (isCenterDeleted) setCenterId(rendered.comments.find(({ id }) => positions.includes(id))?.id ?? null);
  const { first, ids } = useMemo(() => loadedRange(positions, centerId), [positions, centerId]);
  const oldestFirst = useMemo(() => ids.toReversed(), [ids]);
  const loadedComments = useRecords<CommentEntry>("comment", oldestFirst, joins);
  const list = useRef<VirtualizerHandle>(null);
  const box = useRef<HTMLDivElement>(null);
  const [view, setView] = useState<View>({ isAtEnd: true, isFarFromEnd: false });

  const { comments } = rendered;
  const updateRendered = useEffectEvent(() => {
    if (comments === loadedComments) return;
    setRendered(nextRendered(comments, loadedComments, view.top));
    const isNewBelow = first === 0 && comments.length > 0 && loadedComments.at(-1)?.id !== comments.at(-1)?.id;
    if (isNewBelow && view.isAtEnd && !goal) setGoal({ to: "end" });
  });
  useLayoutEffect(() => updateRendered(), [loadedComments, comments]);

  const saveAnchors = useScrollAnchor(box, comments, !!goal);

  function updateView() {
    const virtualizer = list.current;
    if (!virtualizer || !comments.length || goal) return;
    const end = virtualizer.scrollOffset + virtualizer.viewportSize;
    const [upper, lower] = [virtualizer.findItemIndex(virtualizer.scrollOffset), virtualizer.findItemIndex(end)];
    saveAnchors(comments.slice(upper, lower + 1).map(({ id }) => id));
    const isAtEnd = first === 0 && end > virtualizer.scrollSize - endTolerance;
    const next: View = {
      top: comments[upper]?.id,
      isAtEnd,
      isFarFromEnd: isFarFromEnd({ first, count: comments.length, total: positions.length, upper, lower }),
    };
    if (!isSame(view, next)) setView(next);
    const page = nextPageToLoad({ first, count: ids.length, total: positions.length, upper, lower });
    if (page && status !== "loading") void load(thread, { page });
  }

  /** The last goal whose page was requested. If the comment is still missing after that, it was deleted. */
  const requestedGoal = useRef<Destination>(null);
  useEffectOn(() => {
    if (!goal || !isLoaded || status === "loading") return;
    const { to } = goal;
    if (!isTargetLoaded(goal, positions)) {
      if (requestedGoal.current === goal) return setGoal(null);
      requestedGoal.current = goal;
      return void load(thread, to === "end" ? {} : { id: to });
    }
    const target = to === "end" ? null : to;
    if (target !== centerId) return setCenterId(target);
    const index = target ? comments.findIndex(({ id }) => id === target) : comments.length - 1;
    if (index < 0) {
      // the comment is about to be rendered, unless there are none
      if (positions.length === 0) setGoal(null);
      return;
    }
    const scrollToGoal = () => list.current?.scrollToIndex(index, { align: target ? "center" : "end" });
    return scrollUntilStable(box.current!, scrollToGoal, () => setGoal(null));
  }, [goal, isLoaded, status, centerId, comments]);

  useEffectOn(() => {
    if (status === "success" && !goal) updateView();
  }, [status, goal, comments]);

  // when the field below grows, the list stays scrolled to its end
  const keepEnd = useEffectEvent(() => {
    if (view.isAtEnd && !goal && comments.length) list.current?.scrollToIndex(comments.length - 1, { align: "end" });
  });
  useEffect(() => {
    const observer = new ResizeObserver(keepEnd);
    observer.observe(box.current!);
    return () => observer.disconnect();
  }, []);

  return { ...rendered, list, box, updateView, isFarFromEnd: view.isFarFromEnd, scrollToEnd: () => setGoal({ to: "end" }) };
}
