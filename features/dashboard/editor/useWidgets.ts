import { useController } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { useChangeRule, type ChangeRule } from "#kit/form/changeMarks.ts";
import type { Placed } from "../cells.ts";
import type { WidgetEntry } from "../store.ts";

const differs: ChangeRule = (value, initial) => !isSame(value, initial);
const none: WidgetEntry[] = [];

/** The widgets in the form of a panel. Only what the user does changes them. */
export function useWidgets() {
  const { field } = useController({ name: "widgets" });
  useChangeRule("widgets", differs);
  const write = (widgets: WidgetEntry[]) => field.onChange(widgets);
  return {
    widgets: (field.value ?? none) as WidgetEntry[],
    write,
    /** Takes the widgets from where they stand on the grid. */
    place: (placed: Placed[]) =>
      write(placed.map(({ widget, column, row }) => ({ ...widget, coordinates: [String(column), String(row)] }))),
  };
}
