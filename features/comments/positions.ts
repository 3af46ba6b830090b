import type { Id } from "#common/api.ts";
import { commentsPerPage } from "#common/comments.ts";

/** The ids of all comments on a record, newest first, with null for those that are not loaded. */
export type CommentPositions = (Id | null)[];
/** A page of comments from the service. */
export type CommentsPage = { ids: Id[]; first: number; total: number };

/** Returns the page that contains a position. */
export const pageAt = (index: number) => Math.floor(index / commentsPerPage) + 1;

/** Inserts a loaded page. Returns undefined if it does not match the loaded comments, because some were created or deleted meanwhile. */
export function insertPage(current: CommentPositions, { ids, first, total }: CommentsPage): CommentPositions | undefined {
  if (current.length > 0 && current.length !== total) return undefined;
  const next = current.length > 0 ? [...current] : Array<Id | null>(total).fill(null);
  const isFree = ids.every((id, index) => next[first + index] === null || next[first + index] === id);
  if (!isFree) return undefined;
  next.splice(first, ids.length, ...ids);
  const loadedIds = next.filter((id) => id !== null);
  return new Set(loadedIds).size === loadedIds.length ? next : undefined;
}

/**
 * Inserts a page that does not match the loaded comments, because events were missed. Moves them down by the number of new comments. If they
 * still do not match, only the page remains.
 */
export function replacePages(current: CommentPositions, page: CommentsPage): CommentPositions {
  const missedCount = page.total - current.length;
  const shifted =
    missedCount > 0 && current.length > 0 ? insertPage([...Array<null>(missedCount).fill(null), ...current], page) : undefined;
  return shifted ?? insertPage([], page) ?? page.ids;
}

/** Adds a new comment before the next older one. Without an older one, it comes first. */
export const insertComment = (current: CommentPositions, id: Id, olderId?: Id): CommentPositions =>
  current.includes(id) ? current : current.toSpliced(olderId ? Math.max(0, current.indexOf(olderId)) : 0, 0, id);

/** Removes a deleted comment by its id, or by its position (`ordering`) if it was not loaded. */
export function removeComment(current: CommentPositions, id: Id, ordering?: number): CommentPositions {
  const index = current.indexOf(id);
  if (index >= 0) return current.toSpliced(index, 1);
  return ordering !== undefined && current[ordering] === null ? current.toSpliced(ordering, 1) : current;
}

/** Returns the comments that are loaded without a gap around one of them, or around the newest if it no longer exists. */
export function loadedRange(current: CommentPositions, around: Id | null): { first: number; ids: Id[] } {
  const index = around ? Math.max(0, current.indexOf(around)) : 0;
  let first = index;
  while (first > 0 && current[first - 1]) first--;
  let end = index;
  while (current[end]) end++;
  return { first, ids: current.slice(first, end) as Id[] };
}
