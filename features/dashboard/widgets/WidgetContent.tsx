import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import type { WidgetEntry } from "../store.ts";
import { CountWidget } from "./CountWidget.tsx";
import { widgetTypes } from "./types.ts";
import { WidgetMenu } from "./WidgetMenu.tsx";

export const DiagramWidget = lazyNamed(() => import("./DiagramWidget.tsx"), "DiagramWidget");

const LoadingWidget = () => (
  <div className="flex size-full items-center justify-center rounded-lg border border-line bg-surface">
    <Spinner />
  </div>
);

type WidgetContentProps = { widget: WidgetEntry; mode: "view" | "edit" };

/** Renders a widget. An unknown type leaves its cell empty. */
export const WidgetContent = memo(({ widget, mode }: WidgetContentProps) => {
  const type = widgetTypes()[widget.type];
  if (!type) return null;
  if (type.type === "custom")
    return <CountWidget {...widget} path={type.path} isPreview={mode === "edit"} menu={mode === "view" && <WidgetMenu id={widget.id} />} />;
  return (
    <Suspense fallback={<LoadingWidget />}>
      {type.type === "base" ? (
        <type.component {...widget} mode={mode} />
      ) : (
        <DiagramWidget {...{ widget, mode }} path={type.path} texts={type.texts} />
      )}
    </Suspense>
  );
});
