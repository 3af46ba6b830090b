import { AutoScroller, PointerActivationConstraints } from "@dnd-kit/dom";
import { DragDropProvider, PointerSensor } from "@dnd-kit/react";
import { useRef, useState, type MouseEvent } from "react";
import { createPortal, flushSync } from "react-dom";
import type { Id } from "#common/api.ts";
import { numberAt } from "#common/ordering.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { VacancyStepEntry } from "#features/vacancies/public.ts";
import { FollowScroll } from "#kit/list/FollowScroll.tsx";
import { layers } from "#kit/theme/layers.ts";
import { placeFor, stepOf, type Card, type Columns } from "./columns.ts";
import { KanbanBoardCard } from "./KanbanBoardCard.tsx";
import { KanbanBoardColumn } from "./KanbanBoardColumn.tsx";
import { rowUnder } from "./rowUnder.ts";
import { useDrop } from "./useDrop.tsx";

type KanbanBoardColumnsProps = {
  steps: VacancyStepEntry[];
  columns: Columns;
  /** Nobody knows yet who stands where. */
  isUnknown: boolean;
  onView: (stepId: Id, first: number, last: number) => void;
  onCardClick: (candidateId: Id) => void;
};

type Point = { x: number; y: number };
type Place = { stepId: Id; place: number };
/** The card that is being dragged, where it comes from and where it would be dropped. */
type Drag = { card: Card; from: Id; over?: Place; box: DOMRect };

const sensors = [
  PointerSensor.configure({
    activationConstraints: ({ pointerType }) =>
      pointerType === "touch"
        ? [new PointerActivationConstraints.Delay({ value: 250, tolerance: 5 })]
        : [new PointerActivationConstraints.Distance({ value: 10 })],
    // the name that opens a card covers much of it; the card's other buttons do not move it
    preventActivation: ({ target }) => !!(target as Element).closest("[data-own] button"),
  }),
];
// the toolkit's other plugins put style sheets into the page, which costs a slow processor a long pause
const plugins = [AutoScroller.configure({ threshold: { x: 0.08, y: 0.12 } })];
const none: never[] = [];
const at = ({ left, top, width }: DOMRect) => ({ left, top, width });

/** A column for each step of the vacancy. Cards can be dragged within a column and from one to another. */
export function KanbanBoardColumns({ steps, columns, isUnknown, onView, onCardClick }: KanbanBoardColumnsProps) {
  const board = useRef<HTMLDivElement>(null);
  const copy = useRef<HTMLDivElement>(null);
  const canDrag = useCan()("candidates.information.vacancies.write");
  const [drag, setDrag] = useState<Drag>();
  const drop = useDrop(({ candidateId }) => board.current!.querySelector(`li:has([data-candidate="${candidateId}"])`));

  function open({ target }: MouseEvent) {
    const card = (target as Element).closest<HTMLElement>("[data-own], [data-candidate]");
    if (card?.dataset.candidate) onCardClick(card.dataset.candidate);
  }

  function take(hiringId: Id, element: Element) {
    const from = stepOf(columns, hiringId);
    const card = from && columns[from]!.find((one) => one?.hiringId === hiringId);
    if (card) setDrag({ card, from, box: element.getBoundingClientRect() });
  }
  /** Where a card would be dropped that is held over a point of the window. */
  function placeAt(point: Point, { hiringId }: Card): Place | undefined {
    const found = rowUnder(board.current!, point);
    return found && { stepId: found.stepId, place: placeFor(columns[found.stepId] ?? none, hiringId, found.row) };
  }
  function follow(point: Point) {
    setDrag((held) => {
      const over = held && placeAt(point, held.card);
      return !held || (held.over?.stepId === over?.stepId && held.over?.place === over?.place) ? held : { ...held, over };
    });
  }
  function end(point: Point, isCanceled: boolean) {
    flushSync(() => setDrag(undefined));
    const over = drag && !isCanceled && placeAt(point, drag.card);
    const to = over && steps.find(({ stepId }) => stepId === over.stepId);
    if (!to) return;
    const column = columns[over.stepId] ?? none;
    if (column[over.place]?.hiringId === drag.card.hiringId) return;
    const numbers = column.map((one) => one?.ordering);
    void drop(drag.card, to, numberAt(numbers, over.place));
  }

  return (
    <DragDropProvider
      sensors={sensors}
      plugins={plugins}
      onDragStart={({ operation: { source } }) => take(String(source!.id), source!.element!)}
      onDragMove={({ operation: { position, transform } }) => {
        if (copy.current) copy.current.style.translate = `${transform.x}px ${transform.y}px`;
        follow(position.current);
      }}
      onDragEnd={({ canceled, operation: { position } }) => end(position.current, canceled)}
    >
      {drag && <FollowScroll onScroll={follow} />}
      <div
        ref={board}
        role="presentation"
        onClick={open}
        className="-mx-(--frame) -mb-(--frame) flex min-h-0 flex-1 overflow-x-auto px-[calc(var(--frame)-12px)]"
      >
        {steps.map((step) => {
          const stepId = step.stepId!;
          const isOver = drag?.over?.stepId === stepId;
          return (
            <KanbanBoardColumn
              key={step.id}
              of={step}
              cards={isUnknown ? undefined : (columns[stepId] ?? none)}
              dragged={isOver || drag?.from === stepId ? drag?.card : undefined}
              place={isOver ? drag!.over!.place : undefined}
              canDrag={canDrag}
              onView={onView}
            />
          );
        })}
      </div>
      {drag &&
        createPortal(
          <div ref={copy} className="pointer-events-none fixed" style={{ ...at(drag.box), zIndex: layers.dragged }}>
            <div className="scale-105 rounded-lg shadow-float *:border-line-raised *:bg-raised">
              <KanbanBoardCard of={drag.card} />
            </div>
          </div>,
          document.body,
        )}
    </DragDropProvider>
  );
}
