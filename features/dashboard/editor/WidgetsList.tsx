import { useMemo } from "react";
import { MovableRows } from "#kit/list/MovableRows.tsx";
import { cellAt, cellPosition, arrangeWidgets } from "../cells.ts";
import { heightOf } from "../widgets/types.ts";
import { EditedWidget, useWidgetName } from "./EditedWidget.tsx";
import type { FormWidget } from "./formWidgets.ts";

type WidgetsListProps = { widgets: FormWidget[]; onMove: (widgets: FormWidget[]) => void; remove: (id: string) => void };

/** Sorts the widgets of a panel in a list on phones. */
export function WidgetsList({ widgets, onMove, remove }: WidgetsListProps) {
  const nameOf = useWidgetName();
  const list = useMemo(() => arrangeWidgets(widgets).map(({ widget }) => widget), [widgets]);

  function move(id: string, to: number) {
    const moved = list
      .filter((widget) => widget.id !== id)
      .toSpliced(
        to,
        0,
        list.find((widget) => widget.id === id)!,
      );
    // every second row, so that any widget can be placed between them
    onMove(moved.map((widget, index) => ({ ...widget, cell: cellAt(cellPosition(widget.cell)[0], index * 2) })));
  }
  return (
    <MovableRows
      rendersAll
      list={list}
      nameOf={nameOf}
      onMove={move}
      renderRow={(widget, dragHandle) => (
        <li
          ref={dragHandle === "copy" ? undefined : dragHandle.ref}
          className={`relative mb-3 flex ${heightOf(widget.type)} ${dragHandle !== "copy" && dragHandle.isPlaceholder ? "opacity-40" : ""}`}
        >
          {dragHandle !== "copy" && (
            <button
              type="button"
              ref={dragHandle.handleRef}
              aria-label={nameOf(widget)}
              className="absolute inset-0 z-10 cursor-grab rounded-lg"
            />
          )}
          <EditedWidget widget={widget} onDelete={dragHandle === "copy" ? undefined : () => remove(widget.id)} />
        </li>
      )}
    />
  );
}
