import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { VirtualizerHandle } from "virtua";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { isSame } from "#core/lib/same.ts";
import { joinsOf } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { runAround } from "./places.ts";
import { isFarFromEnd, isWithinReach, nextRendered, pageAhead, type Destination, type RenderedComments } from "./scrolling.ts";
import { useComments, useThread, type CommentEntry, type CommentThread } from "./store.ts";
import { useScrollAnchor } from "./useStillView.ts";

const joins = joinsOf("comment", ["user", "files"]);

/** The topmost visible comment, and the scroll position. */
type View = { top?: Id | undefined; isAtEnd: boolean; isFar: boolean };

/**
 * Decides which comments are rendered and where the list is scrolled. New and deleted comments do not move the visible ones. `destination`
 * must be a new object for each request to scroll.
 */
export function useCommentsScroll(place: CommentThread, destination: Destination) {
  const { load } = useComments();
  const { places, status, isLoaded } = useThread(place.entityId);
  const [goal, setGoal] = useState<Destination | null>(destination);
  const [asked, setAsked] = useState(destination);
  if (asked !== destination) {
    setAsked(destination);
    setGoal(destination);
  }
  const [drawn, setDrawn] = useState<RenderedComments<CommentEntry>>({ comments: [], isMoved: false });
  // the loaded comments around this one are shown, or around its neighbour once it is deleted; without one, the newest
  const [around, setAround] = useState<Id | null>(null);
  if (around && !places.includes(around)) setAround(drawn.comments.find(({ id }) => places.includes(id))?.id ?? null);
  const { first, ids } = useMemo(() => runAround(places, around), [places, around]);
  const oldestFirst = useMemo(() => ids.toReversed(), [ids]);
  const found = useRecords<CommentEntry>("comment", oldestFirst, joins);
  const list = useRef<VirtualizerHandle>(null);
  const box = useRef<HTMLDivElement>(null);
  const [view, setView] = useState<View>({ isAtEnd: true, isFar: false });

  const { comments } = drawn;
  const follow = useEffectEvent(() => {
    if (comments === found) return;
    setDrawn(nextRendered(comments, found, view.top));
    const isNewBelow = first === 0 && comments.length > 0 && found.at(-1)?.id !== comments.at(-1)?.id;
    if (isNewBelow && view.isAtEnd && !goal) setGoal({ to: "end" });
  });
  useLayoutEffect(() => follow(), [found, comments]);

  const keep = useScrollAnchor(box, comments, !!goal);

  function look() {
    const shown = list.current;
    if (!shown || !comments.length || goal) return;
    const end = shown.scrollOffset + shown.viewportSize;
    const [upper, lower] = [shown.findItemIndex(shown.scrollOffset), shown.findItemIndex(end)];
    keep(comments.slice(upper, lower + 1).map(({ id }) => id));
    const isAtEnd = first === 0 && end > shown.scrollSize - 24;
    const next: View = {
      top: comments[upper]?.id,
      isAtEnd,
      isFar: isFarFromEnd({ first, count: comments.length, total: places.length, upper, lower }),
    };
    if (!isSame(view, next)) setView(next);
    const page = pageAhead({ first, count: ids.length, total: places.length, upper, lower });
    if (page && status !== "loading") void load(place, { page });
  }

  // the requested comment may be on a page that is not loaded yet
  const missed = useRef<Destination>(null);
  useChangeEffect(() => {
    if (!goal || !isLoaded || status === "loading") return;
    const { to } = goal;
    if (!isWithinReach(goal, places)) {
      // a deleted comment is requested only once
      if (missed.current === goal) return setGoal(null);
      missed.current = goal;
      return void load(place, to === "end" ? {} : { id: to });
    }
    const target = to === "end" ? null : to;
    if (target !== around) return setAround(target);
    const index = target ? comments.findIndex(({ id }) => id === target) : comments.length - 1;
    if (index < 0) return places.length > 0 ? undefined : setGoal(null);
    const go = () => list.current?.scrollToIndex(index, { align: target ? "center" : "end" });
    let frame = 0;
    // heights are known only after rendering, so scrolling has finished when the position is stable
    function arrive(still: number, left: number, before?: number) {
      go();
      const now = box.current!.scrollTop;
      if (still === 0 || left === 0) return setGoal(null);
      frame = requestAnimationFrame(() => arrive(now === before ? still - 1 : 3, left - 1, now));
    }
    arrive(3, 40);
    return () => cancelAnimationFrame(frame);
  }, [goal, isLoaded, status, around, comments]);

  useChangeEffect(() => {
    if (status === "success" && !goal) look();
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

  return { ...drawn, list, box, look, isFar: view.isFar, toEnd: () => setGoal({ to: "end" }) };
}
