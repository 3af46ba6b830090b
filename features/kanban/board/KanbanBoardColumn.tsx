import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { StepDetails, type VacancyStepEntry } from "#features/vacancies/public.ts";
import { isPaletteColor } from "#kit/list/colors.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { Column } from "./columns.ts";
import { KanbanBoardCard } from "./KanbanBoardCard.tsx";
import { rowHeight, useRowsInView } from "./useRowsInView.ts";

type KanbanBoardColumnProps = {
  of: VacancyStepEntry;
  /** Nothing while they are not known. */
  cards?: Column;
  onView: (stepId: Id, first: number, last: number) => void;
};

const Skeleton = () => <div aria-hidden className="h-[97px] animate-pulse rounded-lg bg-skeleton" />;
const unknown: Column = Array.from({ length: 3 }, () => null);

/** A step of the vacancy with the candidates who stand on it. */
export const KanbanBoardColumn = memo(({ of, cards, onView }: KanbanBoardColumnProps) => {
  const { t } = useTranslation("kanban");
  const { step } = of;
  const shown = cards ?? unknown;
  const { box, first, last } = useRowsInView(shown.length, (top, end) => onView(of.stepId!, top, end));
  const texts = "kanban:components.boardDroppableContainer";
  return (
    <section aria-label={step?.name} className="flex w-[268px] flex-none flex-col rounded-t-lg px-3 max-sm:w-[292px]">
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
          {shown.slice(first, last).map((card, index) => (
            <li
              key={card?.hiringId ?? `gap-${first + index}`}
              className="absolute inset-x-0 top-0"
              style={{ transform: `translateY(${(first + index) * rowHeight}px)` }}
            >
              {card ? <KanbanBoardCard of={card} /> : <Skeleton />}
            </li>
          ))}
        </ul>
      </div>
    </section>
  );
});
