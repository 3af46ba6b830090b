// Loaded only by lists whose rows can be moved: the toolkit is as large as all else that a list needs.
import { RestrictToVerticalAxis } from "@dnd-kit/abstract/modifiers";
import { Accessibility, PointerActivationConstraints } from "@dnd-kit/dom";
import { SortableKeyboardPlugin } from "@dnd-kit/dom/sortable";
import { DragDropProvider, DragOverlay, KeyboardSensor, PointerSensor } from "@dnd-kit/react";
import { useSortable } from "@dnd-kit/react/sortable";
import { memo, useMemo, useRef, useState, type ReactNode, type Ref } from "react";
import { createPortal, flushSync } from "react-dom";
import { useTranslation } from "react-i18next";
import { layers } from "../theme/layers.ts";
import { elementAt, HoverOnScroll } from "./FollowScroll.tsx";
import { arrange, moveId } from "./moves.ts";
import { useVisibleRows } from "./useVisibleRows.ts";

/** What a row needs to be moved. */
export type RowGrip = {
  ref?: Ref<HTMLLIElement>;
  /** Goes to the button that takes the row up, by pointer or keyboard. */
  handleRef?: Ref<HTMLButtonElement>;
  /** The row marks the place where its copy would be dropped. */
  isPlace?: boolean;
};

type MovableRowsProps<T> = {
  list: T[];
  nameOf: (record: T) => string;
  /** Draws a row, or the copy that follows the pointer. */
  row: (record: T, grip: RowGrip | "copy") => ReactNode;
  /** The row was dropped where another one stands in the list. */
  onMove: (id: string, overIndex: number) => void;
  onDragStart?: (id: string) => void;
  /** The row was dropped, or let go where it was. */
  onDragEnd?: () => void;
  /** The held row has come to lie where another one stands in the list, or nowhere in it. */
  onOver?: (overIndex?: number) => void;
  /** For rows that can be moved aside too: told by how many pixels, of which each press of a key counts so many. */
  aside?: { step: number; onMove: (offset: number) => void };
  /** All rows are drawn, however many: they hold fields, or remember whether they are open. */
  isWhole?: boolean;
  /** Classes of the layer that carries the copy. */
  copyClassName?: string;
};

// a press on a button or a link is no drag yet, and a finger may want to scroll
export const pointerSensor = PointerSensor.configure({
  activationConstraints: ({ pointerType }) =>
    pointerType === "touch"
      ? [new PointerActivationConstraints.Delay({ value: 250, tolerance: 5 })]
      : [new PointerActivationConstraints.Distance({ value: 5 })],
});
const sensors = [pointerSensor, KeyboardSensor];
const modifiers = [RestrictToVerticalAxis];
// The rows are drawn in their new order here; the toolkit's own sorting would move elements behind the back of React.
const rowPlugins = [SortableKeyboardPlugin];

type Moved = { index: number; data: { name: string; count: number } };
type Point = { x: number; y: number };
type Move = {
  by?: Point;
  to?: Point;
  nativeEvent?: Event;
  operation: { source: { id: string | number } | null; position: { initial: Point } };
};
type MoveEvent = { operation: { source: Moved; target: Moved | null } };

/** Rows that can be put into another order. The list itself stays as it is: who owns it moves the record. */
export function MovableRows<T extends { id: string }>(props: MovableRowsProps<T>) {
  const { list, nameOf, row, onMove, onDragStart, onDragEnd, onOver, aside, isWhole, copyClassName } = props;
  const { t } = useTranslation("core");
  const [order, setOrder] = useState<string[]>();
  // a row may be dropped before its last step is drawn
  const latest = useRef<string[]>(undefined);
  function reorder(next?: string[]) {
    latest.current = next;
    setOrder(next);
  }
  function moveOver(id: string, overId: string) {
    if (!latest.current) return;
    reorder(moveId(latest.current, id, overId));
    onOver?.(latest.current.indexOf(id));
  }
  const pressed = useRef(0);
  /** Each press of an arrow moves by one row or one step aside, wherever the copy lies: it may be smaller than its place. */
  function followKeys(id: string, { x, y }: Point) {
    const next = latest.current?.[latest.current.indexOf(id) + Math.sign(y)];
    if (next && next !== id) moveOver(id, next);
    aside?.onMove((pressed.current += Math.sign(x) * aside.step));
  }
  function followMove({ by, to, nativeEvent, operation: { source, position } }: Move) {
    if (!(nativeEvent instanceof KeyboardEvent)) return to && aside?.onMove(to.x - position.initial.x);
    if (by && source) followKeys(String(source.id), by);
  }
  const rows = arrange(list, order);
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement>(isWhole ? 0 : rows.length, !!order);
  const help = t("core:components.commonList.dragHelp");

  const accessibility = useMemo(() => {
    const place = (source: Moved, { index } = source) => `${source.data.name}: ${index + 1} / ${source.data.count}`;
    return Accessibility.configure({
      screenReaderInstructions: { draggable: help },
      announcements: {
        dragstart: ({ operation: { source } }: MoveEvent) => place(source),
        // the row takes over the place of the one it is moved over, but is still to be drawn there
        dragover: ({ operation: { source, target } }: MoveEvent) => place(source, target ?? source),
        dragend: ({ operation: { source } }: MoveEvent) => place(source),
      },
    });
  }, [help]);

  function follow({ y }: { y: number }, id: string) {
    const index = elementAt(ref.current?.children ?? [], y);
    const over = index < 0 ? undefined : rows[first + index];
    if (over) moveOver(id, over.id);
  }

  return (
    <DragDropProvider
      key={help}
      sensors={sensors}
      modifiers={modifiers}
      plugins={(defaults) => [...defaults, accessibility]}
      onDragStart={({ operation: { source } }) => {
        pressed.current = 0;
        onDragStart?.(String(source?.id));
        reorder(list.map(({ id }) => id));
      }}
      onDragMove={followMove}
      onDragOver={({ operation: { source, target, activatorEvent } }) => {
        if (activatorEvent instanceof KeyboardEvent) return;
        // outside the list the row goes back to where it came from
        if (!target) {
          reorder(list.map(({ id }) => id));
          onOver?.(undefined);
        } else if (source) moveOver(String(source.id), String(target.id));
      }}
      onDragEnd={({ operation: { source }, canceled }) => {
        const dropped = arrange(list, latest.current);
        // The toolkit lets this wait for all that is more urgent, such as the service's reply: for a moment the row would be gone.
        flushSync(() => {
          reorder();
          if (source && !canceled)
            onMove(
              String(source.id),
              dropped.findIndex(({ id }) => id === source.id),
            );
          onDragEnd?.();
        });
      }}
    >
      {order && <HoverOnScroll onScroll={follow} />}
      <ul ref={ref} style={style}>
        {rows.slice(first, isWhole ? undefined : last).map((record, index) => (
          <MovableRow key={record.id} record={record} index={first + index} name={nameOf(record)} count={rows.length} row={row} />
        ))}
      </ul>
      {createPortal(
        // not in the form that the list may stand in: a copy with fields is a form of its own
        <DragOverlay tag="ul" className={copyClassName} style={{ zIndex: layers.dragged }}>
          {({ id }) => {
            const dragged = list.find((record) => record.id === id);
            return dragged && row(dragged, "copy");
          }}
        </DragOverlay>,
        document.body,
      )}
    </DragDropProvider>
  );
}

type MovableRowProps<T> = { record: T; index: number; name: string; count: number; row: MovableRowsProps<T>["row"] };

function Movable<T extends { id: string }>({ record, index, name, count, row }: MovableRowProps<T>) {
  const { ref, handleRef, isDragSource } = useSortable({ id: record.id, index, data: { name, count }, plugins: rowPlugins });
  return row(record, { ref, handleRef, isPlace: isDragSource });
}
const MovableRow = memo(Movable) as typeof Movable;
