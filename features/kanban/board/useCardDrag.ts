import { useState, type RefObject } from "react";
import { flushSync } from "react-dom";
import type { Id } from "#common/api.ts";
import { numberAt } from "#common/ordering.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { dropPosition, stepOf, type Card, type Columns } from "./columns.ts";
import { rowUnder } from "./rowUnder.ts";

type Point = { x: number; y: number };
type Place = { stepId: Id; place: number };
/** A dragged card, its element, and its original position in the window. */
export type Dragged = { card: Card; from: Id; face: Element; at: { left: number; top: number; width: number } };

type CardDragOptions = {
  board: RefObject<HTMLElement | null>;
  columns: Columns;
  isFixed: (card: Card) => boolean;
  drop: (card: Card, stepId: Id, ordering: number) => void;
};

/** Follows a dragged card. Calls `drop` with the step and number where it was dropped. */
export function useCardDrag({ board, columns, isFixed, drop }: CardDragOptions) {
  const [drag, setDrag] = useState<{ dragged: Dragged; over?: Place }>();

  /** Returns where a card would be dropped at a point in the window. */
  function placeAt(point: Point, { hiringId }: Card): Place | undefined {
    const found = rowUnder(board.current!, point);
    return found && { stepId: found.stepId, place: dropPosition(columns[found.stepId] ?? [], hiringId, found.row) };
  }
  return {
    ...drag,
    take(hiringId: Id, element: Element) {
      const from = stepOf(columns, hiringId);
      const place = from ? columns[from]!.findIndex((one) => one?.hiringId === hiringId) : -1;
      const card = columns[from ?? ""]?.[place];
      if (!from || !card || isFixed(card)) return;
      const face = element.firstElementChild!;
      const { left, top, width } = face.getBoundingClientRect();
      const dragged = { card, from, face, at: { left, top, width } };
      setDrag({ dragged, over: { stepId: from, place } });
    },
    follow(point: Point) {
      setDrag((held) => {
        const over = held && placeAt(point, held.dragged.card);
        return !held || (held.over?.stepId === over?.stepId && held.over?.place === over?.place) ? held : { ...held, over };
      });
    },
    end(point: Point, isCanceled: boolean) {
      // a column may scroll unless the card has a position in it
      const over = drag && placeAt(point, drag.dragged.card);
      const column = columns[over?.stepId ?? ""] ?? [];
      const card = drag?.dragged.card;
      const isMoved = over && card && !isCanceled && column[over.place]?.hiringId !== card.hiringId;
      const ordering = numberAt(
        column.map((one) => one?.ordering),
        over?.place ?? 0,
      );
      // must wait until the library has finished the movement, since it would measure the page again for each rendered card
      void afterPaint().then(() =>
        // starts the move in the same update, so that the columns are rendered once
        flushSync(() => {
          // the next card may already be dragged
          setDrag((held) => (held?.dragged === drag?.dragged ? undefined : held));
          if (isMoved && board.current) drop(card, over.stepId, ordering);
        }),
      );
    },
  };
}
