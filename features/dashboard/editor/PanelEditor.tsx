/*
 * Connects the widgets held by `useWidgets` with the menu that adds them and the view that
 * arranges them. Wide windows get a grid that reports new positions, and narrow ones a list that
 * hands back the widgets themselves. Changes stay in this state until the surrounding form is
 * submitted.
 */
import { useRef } from "react";
import { useWindowSteps } from "#kit/menu/useWindowSteps.ts";
import { newId } from "#core/lib/newId.ts";
import { cellAt, arrangeWidgets } from "../cells.ts";
import type { NewWidget } from "../dialogs/useWidgetDialog.tsx";
import { AddMenu } from "./AddMenu.tsx";
import { useWidgets } from "./useWidgets.ts";
import { WidgetsGrid } from "./WidgetsGrid.tsx";
import { WidgetsList } from "./WidgetsList.tsx";

/** Adds, moves and removes the widgets of a panel. */
export function PanelEditor() {
  const { widgets, setWidgets, updatePositions } = useWidgets();
  const isWide = useWindowSteps()("md");
  const box = useRef<HTMLDivElement>(null);

  function add(widget: NewWidget) {
    // A new widget goes below all others. With widgets at row 0 with height 1 and row 1 with
    // height 2, the ends are 1 and 3, so it starts at row 3. The leading 0 covers an empty panel,
    // for which `Math.max` would return -Infinity.
    const firstFreeRow = Math.max(0, ...arrangeWidgets(widgets).map(({ row, height }) => row + height));
    const id = newId();
    setWidgets([...widgets, { ...widget, id, cell: cellAt(0, firstFreeRow) }]);
    // waits until the widget is rendered
    if (isWide)
      setTimeout(() => box.current?.querySelector(`[data-widget="${id}"]`)?.scrollIntoView({ behavior: "smooth", block: "center" }));
  }
  const remove = (id: string) => setWidgets(widgets.filter((widget) => widget.id !== id));
  return (
    <div ref={box} className="flex flex-col gap-2">
      <AddMenu existingTypes={widgets.map(({ type }) => type)} onAdd={add} />
      {widgets.length > 0 &&
        (isWide ? (
          <WidgetsGrid {...{ widgets, remove }} onMove={updatePositions} />
        ) : (
          <WidgetsList {...{ widgets, remove }} onMove={setWidgets} />
        ))}
    </div>
  );
}
