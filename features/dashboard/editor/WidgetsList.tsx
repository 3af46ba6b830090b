/*
 * Shows the widgets in one column, in the order that `arrangeWidgets` gives them on the grid. A
 * move turns the new list order back into grid cells and passes all widgets to `onMove`, so the
 * list keeps no order of its own.
 */
import { useMemo } from "react";
import { MovableRows } from "#kit/list/MovableRows.tsx";
import { cellAt, cellPosition, arrangeWidgets } from "../cells.ts";
import { heightClassesOf } from "../widgets/types.ts";
import { EditedWidget, useWidgetName } from "./EditedWidget.tsx";
import type { FormWidget } from "./formWidgets.ts";

/** In rows of the grid. */
const maxWidgetHeight = 2;

type WidgetsListProps = { widgets: FormWidget[]; onMove: (widgets: FormWidget[]) => void; remove: (id: string) => void };

/** Shows the widgets of a panel as a sortable list, for phones. */
export function WidgetsList({ widgets, onMove, remove }: WidgetsListProps) {
  const nameOf = useWidgetName();
  const list = useMemo(() => arrangeWidgets(widgets).map(({ widget }) => widget), [widgets]);

  function move(id: string, to: number) {
    const moved = list.find((widget) => widget.id === id)!;
    // `to` counts positions without the moved widget: moving C to 0 in A, B, C first leaves A, B
    // and then gives C, A, B.
    const sorted = list.filter((widget) => widget !== moved).toSpliced(to, 0, moved);
    onMove(
      sorted.map((widget, index) => {
        // Keeps the widget's column and replaces only its row: the first three widgets get rows 0,
        // 2 and 4. The different rows make the new order survive the next arrangement.
        const [column] = cellPosition(widget.cell);
        // leaves space for the highest widgets; `arrangeWidgets` closes the gaps
        return { ...widget, cell: cellAt(column, index * maxWidgetHeight) };
      }),
    );
  }
  return (
    <MovableRows
      rendersAll
      list={list}
      nameOf={nameOf}
      onMove={move}
      renderRow={(widget, dragProps) => {
        // the copy under the pointer has no buttons
        const row = dragProps === "preview" ? undefined : dragProps;
        return (
          <li ref={row?.ref} className={`relative mb-3 flex ${heightClassesOf(widget.type)} ${row?.isPlaceholder ? "opacity-40" : ""}`}>
            {row && (
              <button
                type="button"
                ref={row.handleRef}
                aria-label={nameOf(widget)}
                className="absolute inset-0 z-10 cursor-grab rounded-lg"
              />
            )}
            <EditedWidget widget={widget} onDelete={row && (() => remove(widget.id))} />
          </li>
        );
      }}
    />
  );
}
