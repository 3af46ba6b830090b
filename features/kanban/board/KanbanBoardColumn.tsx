import { useDraggable } from "@dnd-kit/react";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { StepDetails, type VacancyStepEntry } from "#features/vacancies/public.ts";
import { isPaletteColor } from "#kit/list/colors.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { Card, Column } from "./columns.ts";
import { KanbanBoardCard } from "./KanbanBoardCard.tsx";
import { rowHeight, useRowsInView } from "./useRowsInView.ts";

type KanbanBoardColumnProps = {
  of: VacancyStepEntry;
  /** Nothing while they are not known. */
  cards?: Column;
  /** A card that is being dragged: out of this column, or over it. */
  dragged?: Card;
  /** Where it would be dropped here. */
  place?: number;
  canDrag: boolean;
  onView: (stepId: Id, first: number, last: number) => void;
};

const unknown: Column = Array.from({ length: 3 }, () => null);

/** A step of the vacancy with the candidates who stand on it. */
export const KanbanBoardColumn = memo(({ of, cards, dragged, place, canDrag, onView }: KanbanBoardColumnProps) => {
  const { t } = useTranslation("kanban");
  const { step } = of;
  const texts = "kanban:components.boardDroppableContainer";
  const isTaken = (card: Card | null) => !!dragged && card?.hiringId === dragged.hiringId;
  const isSource = !!dragged && !!cards?.some(isTaken);
  const others = isSource ? cards!.filter((card) => !isTaken(card)) : (cards ?? unknown);
  const shown = dragged && place !== undefined ? others.toSpliced(place, 0, dragged) : others;
  const { box, first, last } = useRowsInView(shown.length, (top, end) => onView(of.stepId!, top, end));

  const rows = shown.slice(first, last).map((card, index) => ({ card, row: first + index }));
  // a finger holds on to the element that it has touched, wherever it drags the card
  if (isSource && !rows.some(({ card }) => isTaken(card))) rows.push({ card: dragged, row: -1 });

  return (
    <section
      aria-label={step?.name}
      data-step={of.stepId}
      className={`flex w-[268px] flex-none flex-col rounded-t-lg px-3 max-sm:w-[292px] ${place === undefined ? "" : "bg-press"}`}
    >
      <header className="-mr-1.5 flex h-13 flex-none items-center">
        <div className="min-w-0 flex-1">
          <OverflowText component="h2" className="text-base! font-semibold! tracking-[-0.01em]! text-ink">
            {step?.name || t(`${texts}.unnamed`)}
          </OverflowText>
          <small className="block text-xs text-muted">
            {cards && t(`${texts}.${cards.length ? "candidates" : "noCandidates"}`, { count: cards.length })}
          </small>
        </div>
        <StepDetails of={of} className="size-7" />
      </header>
      <div
        className="mb-3 h-[3px] flex-none rounded-xs"
        style={{ background: `var(--${isPaletteColor(step?.color) ? step.color : "gray"}-mark)` }}
      />
      <div ref={box} className="-mx-1 min-h-0 flex-1 overflow-y-auto px-1 [scrollbar-width:thin]">
        <ul className="relative" style={{ height: shown.length * rowHeight }}>
          {rows.map(({ card, row }) => {
            const look = { row, isMoving: !!dragged, isPlace: isTaken(card) };
            if (!card) return <Row key={`gap-${row}`} {...look} />;
            const content = <KanbanBoardCard of={card} />;
            return isTaken(card) && !isSource ? (
              <Row key="place" {...look}>
                {content}
              </Row>
            ) : (
              <MovableRow key={card.hiringId} id={card.hiringId} isFixed={!canDrag} {...look}>
                {content}
              </MovableRow>
            );
          })}
        </ul>
      </div>
    </section>
  );
});

type RowProps = {
  row: number;
  /** Somebody drags a card, and the others make room. */
  isMoving: boolean;
  /** The card would be dropped here. */
  isPlace: boolean;
  children?: ReactNode;
  ref?: (element: Element | null) => void;
};

const Row = ({ row, isMoving, isPlace, children, ref }: RowProps) => (
  <li
    ref={ref}
    className={`absolute inset-x-0 top-0 pb-2 ${row < 0 ? "invisible" : ""} ${isMoving && !isPlace ? "transition-transform duration-120" : ""} ${
      isPlace ? "*:border-dashed *:border-accent-focus *:bg-accent-soft *:*:opacity-50" : ""
    }`}
    style={{ transform: `translateY(${Math.max(0, row) * rowHeight}px)` }}
  >
    {children ?? <div aria-hidden className="h-[97px] animate-pulse rounded-lg bg-skeleton" />}
  </li>
);

function MovableRow({ id, isFixed, ...row }: RowProps & { id: Id; isFixed: boolean }) {
  const { ref } = useDraggable({ id, disabled: isFixed });
  return <Row ref={ref} {...row} />;
}
