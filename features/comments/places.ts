import type { Id } from "#common/api.ts";
import { commentsPerPage } from "#common/comments.ts";

/** The ids of all comments on a record, newest first, with null for those that are not loaded. */
export type CommentPositions = (Id | null)[];
/** A page of comments from the service. */
export type CommentsPage = { ids: Id[]; first: number; total: number };

/** Returns the page that contains a position. */
export const pageAt = (place: number) => Math.floor(place / commentsPerPage) + 1;

/** Inserts a loaded page. Returns undefined if it does not match the known comments, since something changed meanwhile. */
export function insertPage(held: CommentPositions, { ids, first, total }: CommentsPage): CommentPositions | undefined {
  if (held.length > 0 && held.length !== total) return undefined;
  const next = held.length > 0 ? [...held] : Array<Id | null>(total).fill(null);
  const isFree = ids.every((id, index) => next[first + index] === null || next[first + index] === id);
  if (!isFree) return undefined;
  next.splice(first, ids.length, ...ids);
  const known = next.filter((id) => id !== null);
  return new Set(known).size === known.length ? next : undefined;
}

/** Does the same after events were missed: new comments come first, or else only this page is certain. */
export function replacePages(held: CommentPositions, page: CommentsPage): CommentPositions {
  const missed = page.total - held.length;
  const moved = missed > 0 && held.length > 0 ? insertPage([...Array<null>(missed).fill(null), ...held], page) : undefined;
  return moved ?? insertPage([], page) ?? page.ids;
}

/** Adds a new comment before the one that it follows, since others may have written meanwhile. */
export const withNew = (held: CommentPositions, id: Id, follows?: Id): CommentPositions =>
  held.includes(id) ? held : held.toSpliced(follows ? Math.max(0, held.indexOf(follows)) : 0, 0, id);

/** Removes a deleted comment, even if it was not loaded. */
export function without(held: CommentPositions, id: Id, ordering?: number): CommentPositions {
  const place = held.indexOf(id);
  if (place >= 0) return held.toSpliced(place, 1);
  return ordering !== undefined && held[ordering] === null ? held.toSpliced(ordering, 1) : held;
}

/** Returns the continuously loaded comments around one of them, or around the newest if it no longer exists. */
export function runAround(held: CommentPositions, around: Id | null): { first: number; ids: Id[] } {
  const at = around ? Math.max(0, held.indexOf(around)) : 0;
  let first = at;
  while (first > 0 && held[first - 1]) first--;
  let end = at;
  while (held[end]) end++;
  return { first, ids: held.slice(first, end) as Id[] };
}
