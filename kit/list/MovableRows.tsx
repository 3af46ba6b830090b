// Loaded only by sortable lists, because the drag and drop library is large.
import { RestrictToVerticalAxis } from "@dnd-kit/abstract/modifiers";
import { Accessibility, PointerActivationConstraints } from "@dnd-kit/dom";
import { SortableKeyboardPlugin } from "@dnd-kit/dom/sortable";
import { DragDropProvider, DragOverlay, KeyboardSensor, PointerSensor } from "@dnd-kit/react";
import { useSortable } from "@dnd-kit/react/sortable";
import { memo, useMemo, useRef, useState, type ReactNode, type Ref } from "react";
import { createPortal, flushSync } from "react-dom";
import { useTranslation } from "react-i18next";
import { layers } from "../theme/layers.ts";
import { indexAt, HoverOnScroll } from "./HoverOnScroll.tsx";
import { sortByIds, moveId } from "./moves.ts";
import { useRowFocus } from "./useRowFocus.ts";
import { useVisibleRows } from "./useVisibleRows.ts";

/** Drag state of a row. */
export type RowDragProps = {
  ref?: Ref<HTMLLIElement>;
  /** Ref of the drag handle, for pointer and keyboard. */
  handleRef?: Ref<HTMLButtonElement>;
  /** The row is the placeholder at the drop position. */
  isPlaceholder?: boolean;
};

type MovableRowsProps<T> = {
  list: T[];
  nameOf: (record: T) => string;
  /** Renders a row, or the copy that follows the pointer. */
  renderRow: (record: T, dragProps: RowDragProps | "preview") => ReactNode;
  /** Called when a row is dropped, with its new index. The index is -1 if the row was deleted in the meantime. */
  onMove: (id: string, overIndex: number) => void;
  onDragStart?: (id: string) => void;
  /** Called when dragging ends, with or without a change. */
  onDragEnd?: () => void;
  /** Called with the index of the dragged row when it reaches another position, or with undefined when it leaves the list. */
  onOver?: (overIndex?: number) => void;
  /** For rows that can also move sideways, such as in trees. `onMove` receives the offset in pixels; each key press moves by `step`. */
  horizontal?: { step: number; onMove: (offset: number) => void };
  /** Renders all rows regardless of their number, because they contain state such as fields. */
  rendersAll?: boolean;
  /** Classes of the layer with the dragged copy. */
  copyClassName?: string;
};

// Dragging starts after some pixels, so that buttons can be clicked, or after holding a touch, so that touches can scroll.
export const pointerSensor = PointerSensor.configure({
  activationConstraints: ({ pointerType }) =>
    pointerType === "touch"
      ? [new PointerActivationConstraints.Delay({ value: 250, tolerance: 5 })]
      : [new PointerActivationConstraints.Distance({ value: 5 })],
});
const sensors = [pointerSensor, KeyboardSensor];
const modifiers = [RestrictToVerticalAxis];
// React renders the new order. The library's own sorting would move DOM elements that React manages.
const rowPlugins = [SortableKeyboardPlugin];

type DragData = { index: number; data: { name: string; count: number } };
type Point = { x: number; y: number };
type DragMoveEvent = {
  by?: Point;
  to?: Point;
  nativeEvent?: Event;
  operation: { source: { id: string | number } | null; position: { initial: Point } };
};
type AnnouncedEvent = { operation: { source: DragData; target: DragData | null } };

/** Announces the name and position of the dragged row to screen readers. */
function createAnnouncements(help: string) {
  const positionText = (source: DragData, { index } = source) => `${source.data.name}: ${index + 1} / ${source.data.count}`;
  return Accessibility.configure({
    screenReaderInstructions: { draggable: help },
    announcements: {
      dragstart: ({ operation: { source } }: AnnouncedEvent) => positionText(source),
      // Announces the position of the row below the pointer, which the dragged row takes with the next render.
      dragover: ({ operation: { source, target } }: AnnouncedEvent) => positionText(source, target ?? source),
      dragend: ({ operation: { source } }: AnnouncedEvent) => positionText(source),
    },
  });
}

/** Sortable rows. The caller updates the list itself. */
export function MovableRows<T extends { id: string }>(props: MovableRowsProps<T>) {
  const { list, nameOf, renderRow, onMove, onDragStart, onDragEnd, onOver, horizontal, rendersAll, copyClassName } = props;
  const { t } = useTranslation("core");
  /** Ids in their current order while dragging. */
  const [order, setOrder] = useState<string[]>();
  // Also as a ref, because a row can be dropped before its last position renders.
  const orderRef = useRef<string[]>(undefined);
  function reorder(next?: string[]) {
    orderRef.current = next;
    setOrder(next);
  }
  function moveOver(id: string, overId: string) {
    if (!orderRef.current) return;
    reorder(moveId(orderRef.current, id, overId));
    onOver?.(orderRef.current.indexOf(id));
  }
  const keyOffset = useRef(0);
  /** Moves by one row or one step sideways per arrow key, regardless of the copy's size. */
  function moveByKey(id: string, { x, y }: Point) {
    const next = orderRef.current?.[orderRef.current.indexOf(id) + Math.sign(y)];
    if (next && next !== id) moveOver(id, next);
    if (!horizontal) return;
    keyOffset.current += Math.sign(x) * horizontal.step;
    horizontal.onMove(keyOffset.current);
  }
  function handleDragMove({ by, to, nativeEvent, operation: { source, position } }: DragMoveEvent) {
    if (nativeEvent instanceof KeyboardEvent) {
      if (by && source) moveByKey(String(source.id), by);
    } else if (to) horizontal?.onMove(to.x - position.initial.x);
  }
  const rows = sortByIds(list, order);
  const virtualRowCount = rendersAll ? 0 : rows.length;
  const isDragging = !!order;
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement>(virtualRowCount, isDragging);
  useRowFocus(ref, list);
  const help = t("core:components.commonList.dragHelp");

  const announcements = useMemo(() => createAnnouncements(help), [help]);

  function handleScroll({ y }: { y: number }, id: string) {
    const index = indexAt(ref.current?.children ?? [], y);
    const over = index < 0 ? undefined : rows[first + index];
    if (over) moveOver(id, over.id);
  }

  return (
    <DragDropProvider
      // Mounted again after a change of the language.
      key={help}
      sensors={sensors}
      modifiers={modifiers}
      plugins={(defaults) => [...defaults, announcements]}
      onDragStart={({ operation: { source } }) => {
        keyOffset.current = 0;
        onDragStart?.(String(source?.id));
        reorder(list.map(({ id }) => id));
      }}
      onDragMove={handleDragMove}
      onDragOver={({ operation: { source, target, activatorEvent } }) => {
        if (activatorEvent instanceof KeyboardEvent) return;
        // Outside the list, the row returns to its initial position.
        if (!target) {
          reorder(list.map(({ id }) => id));
          onOver?.(undefined);
        } else if (source) moveOver(String(source.id), String(target.id));
      }}
      onDragEnd={({ operation: { source }, canceled }) => {
        const dropped = sortByIds(list, orderRef.current);
        // Renders synchronously. The library would defer the update, and the row would disappear for a moment.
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
      {order && <HoverOnScroll onScroll={handleScroll} />}
      <ul ref={ref} style={style}>
        {rows.slice(first, rendersAll ? undefined : last).map((record, index) => (
          <MovableRow
            key={record.id}
            record={record}
            index={first + index}
            name={nameOf(record)}
            count={rows.length}
            renderRow={renderRow}
          />
        ))}
      </ul>
      {createPortal(
        // Outside the surrounding form, because the copy can contain its own form.
        <DragOverlay tag="ul" className={copyClassName} style={{ zIndex: layers.dragged }}>
          {({ id }) => {
            const dragged = list.find((record) => record.id === id);
            return dragged && renderRow(dragged, "preview");
          }}
        </DragOverlay>,
        document.body,
      )}
    </DragDropProvider>
  );
}

type MovableRowProps<T> = { record: T; index: number; name: string; count: number; renderRow: MovableRowsProps<T>["renderRow"] };

function Movable<T extends { id: string }>({ record, index, name, count, renderRow }: MovableRowProps<T>) {
  const { ref, handleRef, isDragSource } = useSortable({ id: record.id, index, data: { name, count }, plugins: rowPlugins });
  return renderRow(record, { ref, handleRef, isPlaceholder: isDragSource });
}
const MovableRow = memo(Movable) as typeof Movable;
