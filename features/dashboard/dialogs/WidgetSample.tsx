/*
 * Previews a widget in a form: types with their own component render it in mock mode, and counters
 * show a fixed number in the chosen colour.
 */
import { Suspense } from "react";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { CountBox } from "../widgets/CountWidget.tsx";
import { widgetTypes } from "../widgets/types.ts";

/**
 * Other sizes, such as the "3:2" of widgets with their own component, fall back to the full width.
 */
const widths: Record<string, string> = { "1:1": "w-1/3", "2:1": "w-2/3" };

/** Shows a preview of a widget with sample data. */
export function WidgetSample({ type, name, color, size }: { type: string; name: string; color: string; size: string }) {
  const widget = widgetTypes()[type];
  // Before a type is selected, `type` is empty and there is nothing to preview.
  if (!widget || widget.type === "diagram") return null;
  return (
    <div className="flex justify-center rounded-lg border border-line bg-canvas p-4">
      <div inert className={`flex min-w-0 *:flex-1 ${widths[size] ?? "w-full"} ${widget.type === "custom" ? "h-25" : ""}`}>
        {widget.type === "base" ? (
          <Suspense fallback={<Spinner className="m-auto" />}>
            <widget.component mode="mock" name={name} />
          </Suspense>
        ) : (
          <CountBox {...{ name, color }}>47</CountBox>
        )}
      </div>
    </div>
  );
}
