import { AutoScroller } from "@dnd-kit/dom";
import { DragDropProvider, useDraggable } from "@dnd-kit/react";
import { useMemo, useState, type KeyboardEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useSize } from "#kit/charts/useSize.ts";
import { HoverOnScroll } from "#kit/list/FollowScroll.tsx";
import { pointerSensor } from "#kit/list/MovableRows.tsx";
import { panelColumns, arrangeWidgets, arrangeAround, type Placed } from "../cells.ts";
import { EditedWidget, useWidgetName } from "./EditedWidget.tsx";
import type { FormWidget } from "./formWidgets.ts";

const gap = 20;
/** Minimum width in pixels for all columns; a narrower grid has half as many. */
const wideGrid = 700;
const sensors = [pointerSensor];
const plugins = [AutoScroller];

type InGrid = Placed<FormWidget>;
type Point = { x: number; y: number };
/** The dragged widget: where it was picked up, its current position, and the layout after dropping it. */
type Held = { id: string; grip: Point; box: { left: number; top: number; width: number; height: number }; placed: InGrid[] };

const steps: Record<string, [column: number, row: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
const describe = (placed: InGrid[]) => placed.map(({ widget, column, row }) => `${widget.id} ${column} ${row}`).join();

type WidgetsGridProps = { widgets: FormWidget[]; onMove: (placed: InGrid[]) => void; remove: (id: string) => void };

/** Lays out the widgets of a panel. They can be moved by dragging or with the arrow keys. */
export function WidgetsGrid({ widgets, onMove, remove }: WidgetsGridProps) {
  const { t } = useTranslation("dashboard");
  const { ref, width } = useSize<HTMLDivElement>();
  const columns = width > wideGrid ? panelColumns : panelColumns / 2;
  const placed = useMemo(() => arrangeWidgets(widgets, columns), [widgets, columns]);
  const [held, setHeld] = useState<Held>();
  const nameOf = useWidgetName();

  function take(id: string, element: Element, pointer: Point) {
    const [box, grid] = [element.getBoundingClientRect(), ref.current!.getBoundingClientRect()];
    setHeld({
      id,
      grip: { x: pointer.x - box.left, y: pointer.y - box.top },
      box: { left: box.left - grid.left, top: box.top - grid.top, width: box.width, height: box.height },
      placed,
    });
  }
  function follow(pointer: Point) {
    setHeld((now) => {
      const one = placed.find(({ widget }) => widget.id === now?.id);
      if (!now || !one) return now;
      const grid = ref.current!.getBoundingClientRect();
      const [left, top] = [pointer.x - now.grip.x - grid.left, pointer.y - now.grip.y - grid.top];
      const column = Math.round((left / (width + gap)) * columns);
      const row = top / ((width / columns) * 0.6 + gap);
      const over = { ...one, column: Math.min(Math.max(column, 0), columns - one.width), row };
      return { ...now, box: { ...now.box, left, top }, placed: arrangeAround(placed, over, columns) };
    });
  }
  function moveByKey(event: KeyboardEvent, one: InGrid) {
    const step = steps[event.key];
    if (!step || event.target !== event.currentTarget) return;
    event.preventDefault();
    // passing a high neighbour takes several rows
    for (let times = 1; times <= (step[1] ? 4 : 1); times++) {
      const column = Math.min(Math.max(one.column + step[0], 0), columns - one.width);
      const moved = arrangeAround(placed, { ...one, column, row: one.row + step[1] * times }, columns);
      if (describe(moved) !== describe(placed)) return onMove(moved);
    }
  }

  const shown = held?.placed ?? placed;
  const cellsOf = ({ column, row, width: wide, height }: InGrid) => `${row + 1} / ${column + 1} / span ${height} / span ${wide}`;
  const hole = shown.find(({ widget }) => widget.id === held?.id);
  return (
    <DragDropProvider
      sensors={sensors}
      plugins={plugins}
      onDragStart={({ operation: { source, position } }) => take(String(source!.id), source!.element!, position.initial)}
      onDragMove={({ to, operation: { position } }) => follow(to ?? position.current)}
      onDragEnd={({ canceled }) => {
        if (held && !canceled && describe(held.placed) !== describe(placed)) onMove(held.placed);
        setHeld(undefined);
      }}
    >
      {held && <HoverOnScroll onScroll={follow} />}
      <div ref={ref} className="@container">
        <ul
          aria-label={t("dashboard:components.panelWidget.moveHelp")}
          className={`relative grid gap-5 ${columns === panelColumns ? "auto-rows-[10cqw] grid-cols-6" : "auto-rows-[20cqw] grid-cols-3"}`}
        >
          {hole && (
            <li
              aria-hidden
              className="rounded-lg border border-dashed border-accent-focus bg-accent-soft"
              style={{ gridArea: cellsOf(hole) }}
            />
          )}
          {/* in the form's order, since a widget that changes its place in the DOM would lose the focus */}
          {widgets.map((widget) => {
            const one = shown.find((other) => other.widget.id === widget.id)!;
            const isHeld = widget.id === held?.id;
            return (
              <Movable
                key={widget.id}
                id={widget.id}
                name={nameOf(widget)}
                isHeld={isHeld}
                style={isHeld ? { position: "absolute", ...held.box } : { gridArea: cellsOf(one) }}
                onKeyDown={(event) => moveByKey(event, one)}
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
  isHeld: boolean;
  style: object;
  onKeyDown: (event: KeyboardEvent) => void;
  children: ReactNode;
};

function Movable({ id, name, isHeld, style, onKeyDown, children }: MovableProps) {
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
      className={`relative flex min-w-0 rounded-lg select-none ${isHeld ? "z-20 cursor-grabbing shadow-float" : "cursor-grab"}`}
    >
      {children}
    </li>
  );
}
