import { useMemo } from "react";
import { settle } from "../cells.ts";
import type { Widget } from "../store.ts";
import { widgetTypes } from "../widgets/types.ts";
import { WidgetContent } from "../widgets/WidgetContent.tsx";

/** On a narrow page all stand below each other; on a wide one each has its cells, which are as high as 6/10 of their width. */
const looks = {
  panel: "flex flex-col gap-3 xl:grid xl:auto-rows-[10cqw] xl:grid-cols-6 xl:gap-6",
  number: "min-h-22",
  other: "max-xl:max-h-80 max-xl:min-h-63",
};

/** The widgets of a panel in their places. */
export function PanelWidgets({ widgets }: { widgets: Widget[] }) {
  const placed = useMemo(() => settle(widgets), [widgets]);
  return (
    <div className="@container">
      <div className={looks.panel}>
        {placed.map(({ widget, column, row, width, height }) => (
          <div
            key={widget.id}
            className={`flex min-w-0 flex-col *:flex-1 ${widgetTypes()[widget.type]?.type === "custom" ? looks.number : looks.other}`}
            style={{ gridArea: `${row + 1} / ${column + 1} / span ${height} / span ${width}` }}
          >
            <WidgetContent widget={widget} mode="view" />
          </div>
        ))}
      </div>
    </div>
  );
}
