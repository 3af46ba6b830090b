import { createElement } from "react";
import type { PageVisit } from "#core/feature.ts";
import { preload } from "#core/lazy.ts";
import { markRequested } from "#kit/section/prepared.ts";
import type { WidgetEntry } from "../store.ts";
import { loadCount } from "./counts.ts";
import { loadDiagram } from "./diagrams.ts";
import { widgetTypes } from "./types.ts";
import { DiagramWidget } from "./WidgetContent.tsx";

/** Prefetches the code of widgets, and the data of counters and diagrams. */
export const prefetchWidgets = (widgets: Pick<WidgetEntry, "id" | "type">[], visit: PageVisit) =>
  Promise.all(
    widgets.map(({ id, type }) => {
      const widget = widgetTypes()[type];
      if (widget?.type === "base") return preload(createElement(widget.component));
      if (!widget) return undefined;
      markRequested(id, visit);
      // not awaited, since the page can show counters before their numbers arrive
      if (widget.type === "custom") return void visit.store.dispatch(loadCount({ id, path: widget.path }));
      return Promise.allSettled([DiagramWidget.preload(), visit.store.dispatch(loadDiagram({ id, path: widget.path }))]);
    }),
  );
