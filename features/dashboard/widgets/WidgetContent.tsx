/*
 * Chooses what to render in a widget's cell by looking up its type in the registered definitions.
 * Counters come from a static import and appear at once, while other widgets sit in a `Suspense`
 * whose placeholder has the same border and background as a finished widget. `memo` skips
 * rendering as long as `widget` and `mode` stay identical, so a changed widget has to arrive as a
 * new object.
 */
import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import type { WidgetEntry } from "../store.ts";
import { CountWidget } from "./CountWidget.tsx";
import { widgetTypes } from "./types.ts";
import { WidgetMenu } from "./WidgetMenu.tsx";

/**
 * Exported so that `prefetchWidgets` can preload the very component that is rendered here.
 */
export const DiagramWidget = lazyNamed(() => import("./DiagramWidget.tsx"), "DiagramWidget");

const LoadingWidget = () => (
  <div className="flex size-full items-center justify-center rounded-lg border border-line bg-surface">
    <Spinner />
  </div>
);

type WidgetContentProps = { widget: WidgetEntry; mode: "view" | "edit" };

/** Renders a widget. An unknown type leaves its cell empty. */
export const WidgetContent = memo(({ widget, mode }: WidgetContentProps) => {
  const definition = widgetTypes()[widget.type];
  if (!definition) return null;
  // "custom" widgets show a number, "base" widgets have their own component
  if (definition.type === "custom")
    return (
      <CountWidget {...widget} path={definition.path} isPreview={mode === "edit"} menu={mode === "view" && <WidgetMenu id={widget.id} />} />
    );
  return (
    <Suspense fallback={<LoadingWidget />}>
      {definition.type === "base" ? (
        <definition.component {...widget} mode={mode} />
      ) : (
        <DiagramWidget {...{ widget, mode }} path={definition.path} texts={definition.texts} />
      )}
    </Suspense>
  );
});
