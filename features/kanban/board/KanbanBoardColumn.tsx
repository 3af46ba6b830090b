import { ArrowClockwise16Regular } from "@fluentui/react-icons";
import { useDraggable } from "@dnd-kit/react";
import { memo, useEffect, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { StepDetails, type VacancyStepEntry } from "#features/vacancies/public.ts";
import { isPaletteColor } from "#kit/list/colors.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { CardCopy } from "./CardCopy.tsx";
import type { Card, Column } from "./columns.ts";
import { KanbanBoardCard } from "./KanbanBoardCard.tsx";
import type { Dragged } from "./useCardDrag.ts";
import { rowHeight, useRowsInView } from "./useRowsInView.ts";
import { useStaggeredRender } from "./useTurn.ts";

type KanbanBoardColumnProps = {
  of: VacancyStepEntry;
  /** Undefined until the cards are loaded. */
  cards?: Column;
  /** A card dragged from this column or over it. */
  dragged?: Dragged;
  /** The position where the card would be dropped. */
  place?: number;
  canDrag: boolean;
  onView: (stepId: Id, first: number, last: number) => void;
  /** Loads the cards again after an error. */
  onRetry?: () => void;
};

const unknown: Column = Array.from({ length: 3 }, () => null);

/** Shows a step of the vacancy with its candidates. */
export const KanbanBoardColumn = memo(({ of, cards, dragged, place, canDrag, onView, onRetry }: KanbanBoardColumnProps) => {
  const { t } = useTranslation("kanban");
  const { step } = of;
  const [latest, setLatest] = useState(dragged);
  if (dragged && dragged !== latest) setLatest(dragged);
  const texts = "kanban:components.boardDroppableContainer";
  const isTaken = (card: Card | null) => !!dragged && card?.hiringId === dragged.card.hiringId;
  const isSource = dragged?.from === of.stepId;
  const held = cards ?? unknown;
  // a colleague may have moved the same card here
  const others = dragged ? held.filter((card) => !isTaken(card)) : held;
  const shown = dragged && place !== undefined ? others.toSpliced(place, 0, dragged.card) : others;
  const { box, first, last } = useRowsInView(shown.length, (top, end) => onView(of.stepId!, top, end));

  const rows = shown.slice(first, last).map((card, index) => ({ card, row: first + index }));
  // touch events need the original element, so it stays in the DOM while the card is dragged
  if (isSource && !rows.some(({ card }) => isTaken(card))) rows.push({ card: dragged.card, row: -1 });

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
        <StepDetails of={of} className="sm:size-7" />
      </header>
      <div
        className="mb-3 h-[3px] flex-none rounded-xs"
        style={{ background: `var(--${isPaletteColor(step?.color) ? step.color : "gray"}-mark)` }}
      />
      <div ref={box} className="-mx-1 min-h-0 flex-1 overflow-y-auto px-1 [scrollbar-width:thin]">
        <ul className="relative" style={{ height: shown.length * rowHeight }}>
          {rows.map(({ card, row }) => {
            const look = { row, isMoving: !!dragged, isPlace: isTaken(card) };
            if (!card)
              return (
                <Row key={`gap-${row}`} {...look}>
                  {onRetry ? <Missing onRetry={onRetry} /> : <Skeleton />}
                </Row>
              );
            if (look.isPlace && !isSource)
              return (
                <Row key="place" {...look}>
                  <CardCopy of={dragged!.face} />
                </Row>
              );
            return (
              <MovableRow key={card.hiringId} id={card.hiringId} isFixed={!canDrag} {...look}>
                <CardInTime {...card} face={latest?.card.hiringId === card.hiringId ? latest.face : undefined} />
              </MovableRow>
            );
          })}
        </ul>
      </div>
    </section>
  );
});

const drawn = new Set<Id>();

/** Renders a card with a delay if many appear at once. A card that was dropped here shows its copy until then. */
function CardInTime({ hiringId, candidateId, standId, face }: Card & { face?: Element }) {
  const isDue = useStaggeredRender(drawn.has(hiringId) && !face);
  useEffect(() => void drawn.add(hiringId), [hiringId]);
  if (isDue) return <KanbanBoardCard {...{ hiringId, candidateId, standId }} />;
  return face ? <CardCopy of={face} /> : <Skeleton />;
}
const Skeleton = () => <div aria-hidden className="h-[97px] animate-pulse rounded-lg bg-skeleton" />;

function Missing({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation("core");
  return (
    <button
      type="button"
      onClick={onRetry}
      className="flex h-[97px] w-full items-center justify-center gap-2 rounded-lg border border-line text-muted hover:border-edge hover:text-ink"
    >
      <ArrowClockwise16Regular />
      {t("core:components.loadFailed.reload")}
    </button>
  );
}

type RowProps = {
  row: number;
  /** Whether a card is being dragged and the others make space. */
  isMoving: boolean;
  /** Whether the card would be dropped here. */
  isPlace: boolean;
  children: ReactNode;
  ref?: (element: Element | null) => void;
};

const Row = ({ row, isMoving, isPlace, children, ref }: RowProps) => (
  <li
    ref={ref}
    className={`absolute inset-x-0 top-0 pb-2 ${row < 0 ? "invisible" : ""} ${isMoving && !isPlace ? "transition-transform duration-120" : ""} ${
      isPlace ? "[&_article]:border-dashed [&_article]:border-accent-focus [&_article]:bg-accent-soft [&_article>*]:opacity-50" : ""
    }`}
    style={{ transform: `translateY(${Math.max(0, row) * rowHeight}px)` }}
  >
    {children}
  </li>
);

function MovableRow({ id, isFixed, ...row }: RowProps & { id: Id; isFixed: boolean }) {
  const { ref } = useDraggable({ id, disabled: isFixed });
  return <Row ref={ref} {...row} />;
}
