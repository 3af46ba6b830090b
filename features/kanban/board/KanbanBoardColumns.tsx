import { AutoScroller, PointerActivationConstraints } from "@dnd-kit/dom";
import { DragDropProvider, PointerSensor } from "@dnd-kit/react";
import { useRef, type MouseEvent } from "react";
import { createPortal } from "react-dom";
import type { Id } from "#common/api.ts";
import type { Candidate } from "#common/records/candidate.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import type { VacancyStepEntry } from "#features/vacancies/public.ts";
import { HoverOnScroll } from "#kit/list/HoverOnScroll.tsx";
import { layers } from "#kit/theme/layers.ts";
import { CardCopy } from "./CardCopy.tsx";
import type { Card, Columns } from "./columns.ts";
import { KanbanBoardColumn } from "./KanbanBoardColumn.tsx";
import { showCard } from "./showCard.ts";
import { readBoard, shownColumns } from "./store.ts";
import { useCardDrag } from "./useCardDrag.ts";
import { useDrop } from "./useDrop.tsx";

type KanbanBoardColumnsProps = {
  steps: VacancyStepEntry[];
  columns: Columns;
  /** Whether the cards are not loaded yet. */
  isPending: boolean;
  onVisibleRowsChange: (stepId: Id, first: number, end: number) => void;
  /** Loads the cards again after an error. */
  onRetry?: () => void;
  onCardClick: (candidateId: Id) => void;
};

const sensors = [
  PointerSensor.configure({
    activationConstraints: ({ pointerType }) =>
      pointerType === "touch"
        ? [new PointerActivationConstraints.Delay({ value: 250, tolerance: 5 })]
        : [new PointerActivationConstraints.Distance({ value: 10 })],
    // the button with the name covers much of the card and must not prevent dragging; the other buttons do
    preventActivation: ({ target }) => !!(target as Element).closest("[data-own] button"),
  }),
];
// omits the library's default plugins, which add style sheets to the page and thereby block slow devices
const plugins = [AutoScroller.configure({ acceleration: 12, threshold: { x: 0.08, y: 0.12 } })];
const emptyColumn: never[] = [];

/** Shows a column for each step of the vacancy. Cards can be dragged within and between columns. */
export function KanbanBoardColumns({ steps, columns, isPending, onVisibleRowsChange, onRetry, onCardClick }: KanbanBoardColumnsProps) {
  const board = useRef<HTMLDivElement>(null);
  const copy = useRef<HTMLDivElement>(null);
  const canDrag = useCan()("candidates.information.vacancies.write");
  const store = useAppStore();
  const findCard = (card: Card) => board.current && showCard(board.current, shownColumns(store.getState()), card);
  const drop = useDrop(steps, findCard);
  const { moves } = useAppSelector(readBoard);
  const findPerson = useRecordLookup<Candidate>("candidate");
  /** Cards that are being saved cannot be dragged, nor can those of other offices. */
  const isFixed = ({ hiringId, candidateId }: Card) =>
    moves.some((move) => move.hiringId === hiringId) || !!findPerson(candidateId)?.readonly;
  const { dragged, dropTarget, startDrag, moveDrag, endDrag } = useCardDrag({ board, columns, isFixed, drop });

  function openCard({ target }: MouseEvent) {
    // buttons in "[data-own]" have their own actions
    const card = (target as Element).closest<HTMLElement>("[data-own], [data-candidate]");
    if (card?.dataset.candidate) onCardClick(card.dataset.candidate);
  }

  return (
    <DragDropProvider
      sensors={sensors}
      plugins={plugins}
      onDragStart={({ operation: { source } }) => startDrag(String(source!.id), source!.element!)}
      onDragMove={({ to: point, operation: { position } }) => {
        if (!point) return;
        if (copy.current) copy.current.style.translate = `${point.x - position.initial.x}px ${point.y - position.initial.y}px`;
        moveDrag(point);
      }}
      onDragEnd={({ canceled, operation: { position }, nativeEvent }) =>
        // the event's position is newer than that of the last reported movement
        endDrag(nativeEvent instanceof PointerEvent ? { x: nativeEvent.clientX, y: nativeEvent.clientY } : position.current, canceled)
      }
    >
      {dragged && <HoverOnScroll onScroll={moveDrag} />}
      <div
        ref={board}
        role="presentation"
        onClick={openCard}
        className="-mx-(--frame) -mb-(--frame) flex min-h-0 flex-1 overflow-x-auto px-[calc(var(--frame)-12px)]"
      >
        {steps.map((step) => {
          const stepId = step.stepId!;
          const isOver = dropTarget?.stepId === stepId;
          return (
            <KanbanBoardColumn
              key={step.id}
              vacancyStep={step}
              cards={isPending ? undefined : (columns[stepId] ?? emptyColumn)}
              dragged={isOver || dragged?.from === stepId ? dragged : undefined}
              dropIndex={isOver ? dropTarget.index : undefined}
              canDrag={canDrag}
              {...{ onVisibleRowsChange, onRetry }}
            />
          );
        })}
      </div>
      {dragged &&
        createPortal(
          <div ref={copy} className="pointer-events-none fixed" style={{ ...dragged.rect, zIndex: layers.dragged }}>
            <div className="scale-105 rounded-lg shadow-float *:*:border-line-raised *:*:bg-raised">
              <CardCopy of={dragged.sourceElement} />
            </div>
          </div>,
          document.body,
        )}
    </DragDropProvider>
  );
}
