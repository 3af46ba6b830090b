import type { Id } from "#common/api.ts";
import { commentsPerPage } from "#common/comments.ts";

/** All comments beside a record, newest first, with a hole for each that has not been loaded. */
export type CommentPositions = (Id | null)[];
/** What the service answers: some of them in a row. */
export type CommentsPage = { ids: Id[]; first: number; total: number };

/** The page on which a place lies. */
export const pageAt = (place: number) => Math.floor(place / commentsPerPage) + 1;

/** Fills a page in; nothing where it contradicts what is held, since something happened in between. */
export function insertPage(held: CommentPositions, { ids, first, total }: CommentsPage): CommentPositions | undefined {
  if (held.length > 0 && held.length !== total) return undefined;
  const next = held.length > 0 ? [...held] : Array<Id | null>(total).fill(null);
  const isFree = ids.every((id, index) => next[first + index] === null || next[first + index] === id);
  if (!isFree) return undefined;
  next.splice(first, ids.length, ...ids);
  const known = next.filter((id) => id !== null);
  return new Set(known).size === known.length ? next : undefined;
}

/** The same where news have been missed: what came meanwhile is newer than all others, else only the page is sure. */
export function replacePages(held: CommentPositions, page: CommentsPage): CommentPositions {
  const missed = page.total - held.length;
  const moved = missed > 0 && held.length > 0 ? insertPage([...Array<null>(missed).fill(null), ...held], page) : undefined;
  return moved ?? insertPage([], page) ?? page.ids;
}

/** With a new comment. It stands before the one that it follows, since others may have written meanwhile. */
export const withNew = (held: CommentPositions, id: Id, follows?: Id): CommentPositions =>
  held.includes(id) ? held : held.toSpliced(follows ? Math.max(0, held.indexOf(follows)) : 0, 0, id);

/** Without one that was deleted, known or not. */
export function without(held: CommentPositions, id: Id, ordering?: number): CommentPositions {
  const place = held.indexOf(id);
  if (place >= 0) return held.toSpliced(place, 1);
  return ordering !== undefined && held[ordering] === null ? held.toSpliced(ordering, 1) : held;
}

/** The comments around one of them, without a hole; around the newest where that one is gone. */
export function runAround(held: CommentPositions, around: Id | null): { first: number; ids: Id[] } {
  const at = around ? Math.max(0, held.indexOf(around)) : 0;
  let first = at;
  while (first > 0 && held[first - 1]) first--;
  let end = at;
  while (held[end]) end++;
  return { first, ids: held.slice(first, end) as Id[] };
}
