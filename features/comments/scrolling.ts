import type { Id } from "#common/api.ts";
import { pageAt, type CommentPositions } from "./places.ts";

/** Where to scroll: to the end, or to a comment. */
export type Destination = { to: "end" | Id };

/** Number of remaining comments at which more are loaded. */
const reserve = 10;
/** Number of comments below the view from which the button to scroll down is shown. */
const farFromEnd = 6;

type One = { id: Id };
/** The rendered comments, and whether those above the view have changed. */
export type RenderedComments<C extends One> = { comments: C[]; isMoved: boolean };

/**
 * Returns the next comments to render. Changes above the topmost visible comment must not move it, so they are applied first, and changes
 * below in a second step.
 */
export function nextRendered<C extends One>(before: C[], now: C[], top?: Id): RenderedComments<C> {
  const [was = -1, is = -1] = [before, now].map((some) => some.findIndex(({ id }) => id === top));
  if (was < 0 || is < 0 || was === is) return { comments: now, isMoved: false };
  const isSameBelow = before.length - was === now.length - is;
  return { comments: isSameBelow ? now : [...now.slice(0, is), ...before.slice(was)], isMoved: true };
}

/** The loaded range, counted from the newest comment, and its visible rows. */
export type Window = { first: number; count: number; total: number; upper: number; lower: number };

export const isFarFromEnd = ({ first, count, lower }: Window) => first > 0 || count - 1 - lower >= farFromEnd;

/** Returns the next page to load before the user reaches the end of the loaded ones. */
export function pageAhead({ first, count, total, upper, lower }: Window): number | undefined {
  const older = first + count;
  if (upper < reserve && older < total) return pageAt(older);
  return first > 0 && count - lower < reserve ? pageAt(first - 1) : undefined;
}

/** Checks whether the target is loaded, so that the list can scroll to it. */
export const isWithinReach = ({ to }: Destination, places: CommentPositions) =>
  to === "end" ? places.length === 0 || !!places[0] : places.includes(to);
