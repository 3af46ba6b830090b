import { useState, type RefObject } from "react";
import { flushSync } from "react-dom";
import type { Id } from "#common/api.ts";
import { orderingAt } from "#common/ordering.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { dropPosition, stepOf, type Card, type Columns } from "./columns.ts";
import { rowUnder } from "./rowUnder.ts";

type Point = { x: number; y: number };
type DropTarget = { stepId: Id; index: number };
/** A dragged card, its element, and its original position in the window. */
export type Dragged = { card: Card; from: Id; sourceElement: Element; rect: { left: number; top: number; width: number } };

type CardDragOptions = {
  board: RefObject<HTMLElement | null>;
  columns: Columns;
  isFixed: (card: Card) => boolean;
  drop: (card: Card, stepId: Id, ordering: number) => void;
};

/** Tracks a dragged card. Calls `drop` with the step and the `ordering` at which it was dropped. */
export function useCardDrag({ board, columns, isFixed, drop }: CardDragOptions) {
  const [drag, setDrag] = useState<{ dragged: Dragged; dropTarget?: DropTarget }>();

  /** Returns where a card would be dropped at a point in the window. */
  function dropTargetAt(point: Point, { hiringId }: Card): DropTarget | undefined {
    const found = rowUnder(board.current!, point);
    return found && { stepId: found.stepId, index: dropPosition(columns[found.stepId] ?? [], hiringId, found.row) };
  }
  return {
    ...drag,
    startDrag(hiringId: Id, element: Element) {
      const from = stepOf(columns, hiringId);
      if (!from) return;
      const index = columns[from]!.findIndex((one) => one?.hiringId === hiringId);
      const card = columns[from]![index]!;
      if (isFixed(card)) return;
      const sourceElement = element.firstElementChild!;
      const { left, top, width } = sourceElement.getBoundingClientRect();
      const dragged = { card, from, sourceElement, rect: { left, top, width } };
      setDrag({ dragged, dropTarget: { stepId: from, index } });
    },
    moveDrag(point: Point) {
      setDrag((current) => {
        if (!current) return current;
        const dropTarget = dropTargetAt(point, current.dragged.card);
        const isSameTarget = current.dropTarget?.stepId === dropTarget?.stepId && current.dropTarget?.index === dropTarget?.index;
        return isSameTarget ? current : { ...current, dropTarget };
      });
    },
    endDrag(point: Point, isCanceled: boolean) {
      // must be determined now: when the dragged card disappears from the column, the column may scroll
      const dropTarget = drag && dropTargetAt(point, drag.dragged.card);
      const column = columns[dropTarget?.stepId ?? ""] ?? [];
      const card = drag?.dragged.card;
      const isDropped = dropTarget && card && !isCanceled;
      const isMoved = isDropped && column[dropTarget.index]?.hiringId !== card.hiringId;
      const ordering = orderingAt(
        column.map((one) => one?.ordering),
        dropTarget?.index ?? 0,
      );
      // waits until the library has finished the drag: before, it would measure the page again for each rendered card
      void afterPaint().then(() =>
        // ends the drag and starts the move in one update, so that the columns are rendered once
        flushSync(() => {
          // the next card may already be dragged
          setDrag((current) => (current?.dragged === drag?.dragged ? undefined : current));
          if (isMoved && board.current) drop(card, dropTarget.stepId, ordering);
        }),
      );
    },
  };
}
