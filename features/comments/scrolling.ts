import type { Id } from "#common/api.ts";
import { pageAt, type CommentPositions } from "./positions.ts";

/** Where to scroll: to the end, or to a comment. */
export type Destination = { to: "end" | Id };

/** Number of remaining comments at which more are loaded. */
const loadAheadCount = 10;
/** Minimum number of comments below the view for the button that scrolls down. */
const minDistance = 6;

type WithId = { id: Id };
/** The rendered comments, and whether those above the view have changed. */
export type RenderedComments<C extends WithId> = { comments: C[]; isShifted: boolean };

/**
 * Returns the next comments to render. Changes above the topmost visible comment must not move it, so they are applied first, and changes
 * below in a second step.
 */
export function nextRendered<C extends WithId>(previous: C[], next: C[], top?: Id): RenderedComments<C> {
  const [previousIndex = -1, nextIndex = -1] = [previous, next].map((list) => list.findIndex(({ id }) => id === top));
  if (previousIndex < 0 || nextIndex < 0 || previousIndex === nextIndex) return { comments: next, isShifted: false };
  const isSameBelow = previous.length - previousIndex === next.length - nextIndex;
  return { comments: isSameBelow ? next : [...next.slice(0, nextIndex), ...previous.slice(previousIndex)], isShifted: true };
}

/** @internal */
export type VisibleRange = {
  /** Position of the newest loaded comment; 0 for the newest of all. */
  first: number;
  /** Number of loaded comments. */
  count: number;
  /** Number of all comments. */
  total: number;
  /** Index of the topmost visible row. The oldest loaded comment is row 0. */
  upper: number;
  /** Index of the lowest visible row. */
  lower: number;
};

export const isFarFromEnd = ({ first, count, lower }: VisibleRange) => first > 0 || count - 1 - lower >= minDistance;

/** Returns the next page to load before the user reaches the end of the loaded ones. */
export function nextPageToLoad({ first, count, total, upper, lower }: VisibleRange): number | undefined {
  const nextOlder = first + count;
  if (upper < loadAheadCount && nextOlder < total) return pageAt(nextOlder);
  return first > 0 && count - lower < loadAheadCount ? pageAt(first - 1) : undefined;
}

/** Checks whether the target is loaded, so that the list can scroll to it. */
export const isTargetLoaded = ({ to }: Destination, positions: CommentPositions) =>
  to === "end" ? positions.length === 0 || !!positions[0] : positions.includes(to);
