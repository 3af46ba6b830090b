import { useController } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { useChangeRule, type ChangeRule } from "#kit/form/dirtyState.ts";
import { cellAt, type Placed } from "../cells.ts";
import type { FormWidget } from "./formWidgets.ts";

const differs: ChangeRule = (value, initial) => !isSame(value, initial);
const none: FormWidget[] = [];

/** Returns the widgets of the form and functions to change them. */
export function useWidgets() {
  const { field } = useController({ name: "widgets" });
  useChangeRule("widgets", differs);
  const setWidgets = (widgets: FormWidget[]) => field.onChange(widgets);
  return {
    widgets: (field.value ?? none) as FormWidget[],
    setWidgets,
    /** Updates the positions from the grid. */
    updatePositions: (placed: Placed<FormWidget>[]) =>
      setWidgets(placed.map(({ widget, column, row }) => ({ ...widget, cell: cellAt(column, row) }))),
  };
}
