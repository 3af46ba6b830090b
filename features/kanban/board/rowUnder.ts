/*
 * Converts a window point to a column and row by measuring the rendered board.
 */
import type { Id } from "#common/api.ts";
import { rowHeight } from "./useRowsInView.ts";

/** Returns the column and the row at a point in the window. */
export function rowUnder(board: HTMLElement, { x, y }: { x: number; y: number }): { stepId: Id; row: number } | undefined {
  const frame = board.getBoundingClientRect();
  if (x < frame.left || x >= frame.right || y < frame.top || y >= frame.bottom) return undefined;
  for (const column of board.querySelectorAll<HTMLElement>("[data-step]")) {
    const { left, right } = column.getBoundingClientRect();
    if (x < left || x >= right) continue;
    const cards = column.lastElementChild!;
    // Adding `scrollTop` counts rows scrolled out of view: with rows of 100, 50 below the top and
    // scrolled by 200 gives row 2. Over the header of an unscrolled column, the row is negative.
    return { stepId: column.dataset.step!, row: Math.floor((y - cards.getBoundingClientRect().top + cards.scrollTop) / rowHeight) };
  }
  return undefined;
}
