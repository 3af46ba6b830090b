import { useMemo } from "react";
import { arrangeWidgets } from "../cells.ts";
import type { Widget } from "../store.ts";
import { heightClassesOf } from "../widgets/types.ts";
import { WidgetContent } from "../widgets/WidgetContent.tsx";

/** Stacked on narrow pages; a grid on wide ones, whose rows are 60 % as high as the columns are wide. */
const layoutClasses = "flex flex-col gap-3 xl:grid xl:auto-rows-[10cqw] xl:grid-cols-6 xl:gap-6";

/** Lays out the widgets of a panel. */
export function PanelWidgets({ widgets }: { widgets: Widget[] }) {
  const placed = useMemo(() => arrangeWidgets(widgets), [widgets]);
  return (
    <div className="@container">
      <div className={layoutClasses}>
        {placed.map(({ widget, column, row, width, height }) => (
          <div
            key={widget.id}
            className={`flex min-w-0 flex-col *:flex-1 ${heightClassesOf(widget.type)}`}
            style={{ gridArea: `${row + 1} / ${column + 1} / span ${height} / span ${width}` }}
          >
            <WidgetContent widget={widget} mode="view" />
          </div>
        ))}
      </div>
    </div>
  );
}
