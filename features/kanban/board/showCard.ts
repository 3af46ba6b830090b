import { stepOf, type Card, type Columns } from "./columns.ts";
import { rowHeight } from "./useRowsInView.ts";

/**
 * Scrolls the column of a card, unless the card is already visible. Returns the card's row, or the column's header if the row is not rendered
 * yet; null if the card has left the board.
 */
export function showCard(board: HTMLElement, columns: Columns, { hiringId, candidateId }: Card): Element | null {
  const stepId = stepOf(columns, hiringId);
  const column = stepId && board.querySelector(`[data-step="${stepId}"]`);
  if (!column) return null;
  const cards = column.lastElementChild!;
  const top = columns[stepId]!.findIndex((card) => card?.hiringId === hiringId) * rowHeight;
  const isHidden = top + rowHeight <= cards.scrollTop || top >= cards.scrollTop + cards.clientHeight;
  if (isHidden) cards.scrollTop = top - (cards.clientHeight - rowHeight) / 2;
  return column.querySelector(`li:has([data-candidate="${candidateId}"])`) ?? column.firstElementChild;
}
