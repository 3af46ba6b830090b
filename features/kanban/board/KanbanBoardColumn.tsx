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
import { useStaggeredRender } from "./useStaggeredRender.ts";

type KanbanBoardColumnProps = {
  vacancyStep: VacancyStepEntry;
  /** Undefined until the cards are loaded. */
  cards?: Column;
  /** The dragged card, if it comes from this column or is over it. */
  dragged?: Dragged;
  /** Index at which the card would be dropped, if it is over this column. */
  dropIndex?: number;
  canDrag: boolean;
  /** Called with the first visible row and the first one below the visible ones. */
  onVisibleRowsChange: (stepId: Id, first: number, end: number) => void;
  /** Loads the cards again after an error. */
  onRetry?: () => void;
};

/** Row number of a card that stays in the DOM without being visible. */
const hiddenRow = -1;
const placeholders: Column = Array.from({ length: 3 }, () => null);

/** Shows a step of the vacancy with its candidates. */
export const KanbanBoardColumn = memo(
  ({ vacancyStep, cards, dragged, dropIndex, canDrag, onVisibleRowsChange, onRetry }: KanbanBoardColumnProps) => {
    const { t } = useTranslation("kanban");
    const { step } = vacancyStep;
    /** Still set after the drop: until the dropped card is rendered, it shows a copy of the dragged element. */
    const [lastDragged, setLastDragged] = useState(dragged);
    if (dragged && dragged !== lastDragged) setLastDragged(dragged);
    const texts = "kanban:components.boardDroppableContainer";
    const isDragged = (card: Card | null) => !!dragged && card?.hiringId === dragged.card.hiringId;
    const isSource = dragged?.from === vacancyStep.stepId;
    const allCards = cards ?? placeholders;
    // the dragged card appears only where it would be dropped
    const others = dragged ? allCards.filter((card) => !isDragged(card)) : allCards;
    const shownCards = dragged && dropIndex !== undefined ? others.toSpliced(dropIndex, 0, dragged.card) : others;
    const { box, firstRow, endRow } = useRowsInView(shownCards.length, (first, end) =>
      onVisibleRowsChange(vacancyStep.stepId!, first, end),
    );

    const rows = shownCards.slice(firstRow, endRow).map((card, index) => ({ card, row: firstRow + index }));
    // touch events need the original element, so it stays in the DOM while the card is dragged
    if (isSource && !rows.some(({ card }) => isDragged(card))) rows.push({ card: dragged.card, row: hiddenRow });

    return (
      <section
        aria-label={step?.name}
        data-step={vacancyStep.stepId}
        className={`flex w-[268px] flex-none flex-col rounded-t-lg px-3 max-sm:w-[292px] ${dropIndex === undefined ? "" : "bg-press"}`}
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
          <StepDetails of={vacancyStep} className="sm:size-7" />
        </header>
        <div
          className="mb-3 h-[3px] flex-none rounded-xs"
          style={{ background: `var(--${isPaletteColor(step?.color) ? step.color : "gray"}-mark)` }}
        />
        <div ref={box} className="-mx-1 min-h-0 flex-1 overflow-y-auto px-1 [scrollbar-width:thin]">
          <ul className="relative" style={{ height: shownCards.length * rowHeight }}>
            {rows.map(({ card, row }) => {
              const rowProps = { row, isMoving: !!dragged, isDropTarget: isDragged(card) };
              if (!card)
                return (
                  <Row key={`gap-${row}`} {...rowProps}>
                    {onRetry ? <ReloadButton onRetry={onRetry} /> : <Skeleton />}
                  </Row>
                );
              if (rowProps.isDropTarget && !isSource)
                return (
                  <Row key="drop-target" {...rowProps}>
                    <CardCopy of={dragged!.sourceElement} />
                  </Row>
                );
              return (
                <MovableRow key={card.hiringId} id={card.hiringId} canDrag={canDrag} {...rowProps}>
                  <StaggeredCard {...card} element={lastDragged?.card.hiringId === card.hiringId ? lastDragged.sourceElement : undefined} />
                </MovableRow>
              );
            })}
          </ul>
        </div>
      </section>
    );
  },
);

/** Hirings whose cards have appeared before. They render without a delay when they appear again. */
const renderedIds = new Set<Id>();

/** Renders a card, with a delay if many appear at once. Until then, a card that was just dropped shows its copy. */
function StaggeredCard({ hiringId, candidateId, candidateStepId, element }: Card & { element?: Element }) {
  const canRender = useStaggeredRender(renderedIds.has(hiringId) && !element);
  useEffect(() => void renderedIds.add(hiringId), [hiringId]);
  if (canRender) return <KanbanBoardCard {...{ hiringId, candidateId, candidateStepId }} />;
  return element ? <CardCopy of={element} /> : <Skeleton />;
}
const Skeleton = () => <div aria-hidden className="h-[97px] animate-pulse rounded-lg bg-skeleton" />;

function ReloadButton({ onRetry }: { onRetry: () => void }) {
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
  /** Whether a card is being dragged, so that rows slide when they make space for it. */
  isMoving: boolean;
  /** Whether the card would be dropped here. */
  isDropTarget: boolean;
  children: ReactNode;
  ref?: (element: Element | null) => void;
};

const Row = ({ row, isMoving, isDropTarget, children, ref }: RowProps) => (
  <li
    ref={ref}
    className={`absolute inset-x-0 top-0 pb-2 ${row === hiddenRow ? "invisible" : ""} ${isMoving && !isDropTarget ? "transition-transform duration-120" : ""} ${
      isDropTarget ? "[&_article]:border-dashed [&_article]:border-accent-focus [&_article]:bg-accent-soft [&_article>*]:opacity-50" : ""
    }`}
    style={{ transform: `translateY(${Math.max(0, row) * rowHeight}px)` }}
  >
    {children}
  </li>
);

function MovableRow({ id, canDrag, ...row }: RowProps & { id: Id; canDrag: boolean }) {
  const { ref } = useDraggable({ id, disabled: !canDrag });
  return <Row ref={ref} {...row} />;
}
