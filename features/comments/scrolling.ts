import type { Id } from "#common/api.ts";
import { pageAt, type CommentPositions } from "./places.ts";

/** Where the list is to go: to its end, or to one comment. */
export type Destination = { to: "end" | Id };

/** Older and newer ones are loaded when so few are left on that side. */
const reserve = 10;
/** The way down is offered when so many lie below. */
const farFromEnd = 6;

type One = { id: Id };
/** What is drawn, and whether that differs from what was drawn before above the comments in view. */
export type RenderedComments<C extends One> = { comments: C[]; isMoved: boolean };

/**
 * What comes and goes above the uppermost comment in view must not move it. The list is told of that alone, and of what
 * happened further down in a second step.
 */
export function nextRendered<C extends One>(before: C[], now: C[], top?: Id): RenderedComments<C> {
  const [was = -1, is = -1] = [before, now].map((some) => some.findIndex(({ id }) => id === top));
  if (was < 0 || is < 0 || was === is) return { comments: now, isMoved: false };
  const isSameBelow = before.length - was === now.length - is;
  return { comments: isSameBelow ? now : [...now.slice(0, is), ...before.slice(was)], isMoved: true };
}

/** The run of comments that is drawn, counted from the newest of all, and which of its rows are in view. */
export type Window = { first: number; count: number; total: number; upper: number; lower: number };

export const isFarFromEnd = ({ first, count, lower }: Window) => first > 0 || count - 1 - lower >= farFromEnd;

/** The page that is loaded next, before somebody reaches the end of what is there. */
export function pageAhead({ first, count, total, upper, lower }: Window): number | undefined {
  const older = first + count;
  if (upper < reserve && older < total) return pageAt(older);
  return first > 0 && count - lower < reserve ? pageAt(first - 1) : undefined;
}

/** Whether a destination is loaded, so that the list can go there. */
export const isWithinReach = ({ to }: Destination, places: CommentPositions) =>
  to === "end" ? places.length === 0 || !!places[0] : places.includes(to);
