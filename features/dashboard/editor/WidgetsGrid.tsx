import { AutoScroller } from "@dnd-kit/dom";
import { DragDropProvider, useDraggable } from "@dnd-kit/react";
import { useMemo, useState, type KeyboardEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useSize } from "#kit/charts/useSize.ts";
import { HoverOnScroll } from "#kit/list/HoverOnScroll.tsx";
import { pointerSensor } from "#kit/list/MovableRows.tsx";
import { panelColumns, arrangeWidgets, arrangeAround, type Placed } from "../cells.ts";
import { EditedWidget, useWidgetName } from "./EditedWidget.tsx";
import type { FormWidget } from "./formWidgets.ts";

/** Space between cells, in pixels. */
const gap = 20;
/** Minimum width in pixels for all columns; a narrower grid has half as many. */
const minWideWidth = 700;
/** Height of a row, as a share of a column's width. */
const rowHeightRatio = 0.6;
const sensors = [pointerSensor];
const plugins = [AutoScroller];

type PlacedWidget = Placed<FormWidget>;
type Point = { x: number; y: number };
type DragState = {
  /** Id of the dragged widget. */
  id: string;
  /** Position of the pointer within the widget. */
  pointerOffset: Point;
  /** Current position of the widget within the grid, in pixels. */
  box: { left: number; top: number; width: number; height: number };
  /** Layout if the widget is dropped now. */
  placed: PlacedWidget[];
};

const steps: Record<string, [column: number, row: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
const layoutKey = (placed: PlacedWidget[]) => placed.map(({ widget, column, row }) => `${widget.id} ${column} ${row}`).join();
const gridAreaOf = ({ column, row, width, height }: PlacedWidget) => `${row + 1} / ${column + 1} / span ${height} / span ${width}`;

type WidgetsGridProps = { widgets: FormWidget[]; onMove: (placed: PlacedWidget[]) => void; remove: (id: string) => void };

/** Lays out the widgets of a panel. They can be moved by dragging or with the arrow keys. */
export function WidgetsGrid({ widgets, onMove, remove }: WidgetsGridProps) {
  const { t } = useTranslation("dashboard");
  const { ref, width } = useSize<HTMLDivElement>();
  const columns = width > minWideWidth ? panelColumns : panelColumns / 2;
  const placed = useMemo(() => arrangeWidgets(widgets, columns), [widgets, columns]);
  const [dragState, setDragState] = useState<DragState>();
  const nameOf = useWidgetName();

  function startDrag(id: string, element: Element, pointer: Point) {
    const [box, grid] = [element.getBoundingClientRect(), ref.current!.getBoundingClientRect()];
    setDragState({
      id,
      pointerOffset: { x: pointer.x - box.left, y: pointer.y - box.top },
      box: { left: box.left - grid.left, top: box.top - grid.top, width: box.width, height: box.height },
      placed,
    });
  }
  function updateDrag(pointer: Point) {
    setDragState((current) => {
      const placement = placed.find(({ widget }) => widget.id === current?.id);
      if (!current || !placement) return current;
      const grid = ref.current!.getBoundingClientRect();
      const [left, top] = [pointer.x - current.pointerOffset.x - grid.left, pointer.y - current.pointerOffset.y - grid.top];
      const column = Math.round((left / (width + gap)) * columns);
      // not rounded, since other widgets make way as soon as the dragged one is past their middle
      const row = top / ((width / columns) * rowHeightRatio + gap);
      const target = { ...placement, column: Math.min(Math.max(column, 0), columns - placement.width), row };
      return { ...current, box: { ...current.box, left, top }, placed: arrangeAround(placed, target, columns) };
    });
  }
  function moveByKey(event: KeyboardEvent, placement: PlacedWidget) {
    const step = steps[event.key];
    if (!step || event.target !== event.currentTarget) return;
    event.preventDefault();
    const [columnStep, rowStep] = step;
    const column = Math.min(Math.max(placement.column + columnStep, 0), columns - placement.width);
    // moves by more rows until the layout changes, since a tall neighbour does not make way for a single row
    const maxRows = rowStep ? 4 : 1;
    for (let rows = 1; rows <= maxRows; rows++) {
      const moved = arrangeAround(placed, { ...placement, column, row: placement.row + rowStep * rows }, columns);
      if (layoutKey(moved) !== layoutKey(placed)) return onMove(moved);
    }
  }

  const layout = dragState?.placed ?? placed;
  const dropTarget = layout.find(({ widget }) => widget.id === dragState?.id);
  return (
    <DragDropProvider
      sensors={sensors}
      plugins={plugins}
      onDragStart={({ operation: { source, position } }) => startDrag(String(source!.id), source!.element!, position.initial)}
      onDragMove={({ to, operation: { position } }) => updateDrag(to ?? position.current)}
      onDragEnd={({ canceled }) => {
        if (dragState && !canceled && layoutKey(dragState.placed) !== layoutKey(placed)) onMove(dragState.placed);
        setDragState(undefined);
      }}
    >
      {dragState && <HoverOnScroll onScroll={updateDrag} />}
      <div ref={ref} className="@container">
        <ul
          aria-label={t("dashboard:components.panelWidget.moveHelp")}
          className={`relative grid gap-5 ${columns === panelColumns ? "auto-rows-[10cqw] grid-cols-6" : "auto-rows-[20cqw] grid-cols-3"}`}
        >
          {dropTarget && (
            <li
              aria-hidden
              className="rounded-lg border border-dashed border-accent-focus bg-accent-soft"
              style={{ gridArea: gridAreaOf(dropTarget) }}
            />
          )}
          {/* in the form's order, since a widget that changes its place in the DOM would lose the focus */}
          {widgets.map((widget) => {
            const placement = layout.find((other) => other.widget.id === widget.id)!;
            const isDragged = widget.id === dragState?.id;
            return (
              <Movable
                key={widget.id}
                id={widget.id}
                name={nameOf(widget)}
                isDragged={isDragged}
                style={isDragged ? { position: "absolute", ...dragState.box } : { gridArea: gridAreaOf(placement) }}
                onKeyDown={(event) => moveByKey(event, placement)}
              >
                <EditedWidget widget={widget} onDelete={() => remove(widget.id)} />
              </Movable>
            );
          })}
        </ul>
      </div>
    </DragDropProvider>
  );
}

type MovableProps = {
  id: string;
  name: string;
  isDragged: boolean;
  style: object;
  onKeyDown: (event: KeyboardEvent) => void;
  children: ReactNode;
};

function Movable({ id, name, isDragged, style, onKeyDown, children }: MovableProps) {
  const { ref } = useDraggable({ id });
  return (
    <li
      ref={ref}
      data-widget={id}
      aria-label={name}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- the arrow keys move it
      tabIndex={0}
      onKeyDown={onKeyDown}
      style={style}
      className={`relative flex min-w-0 rounded-lg select-none ${isDragged ? "z-20 cursor-grabbing shadow-float" : "cursor-grab"}`}
    >
      {children}
    </li>
  );
}
