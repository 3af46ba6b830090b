import { newId } from "#core/lib/newId.ts";
import type { DraftFields } from "#kit/drafts/draftFields.ts";
import { cellAt, cellPosition } from "../cells.ts";
import type { Widget, WidgetEntry } from "../store.ts";

/** A widget in the panel's form. Its position is a single number: merging moves from two windows could otherwise mix column and row. */
export type FormWidget = WidgetEntry & { cell: number };

const toForm = ({ id, type, name, size, payload, coordinates }: Widget): FormWidget => {
  const [column = 0, row = 0] = coordinates.map(Number);
  return { id, type, name, size, payload, cell: cellAt(column, row) };
};

/**
 * Converts stored widgets to form values. A widget added in the form gets a new id when it is stored; the form keeps the old one, so that
 * it is not mistaken for a widget from another window.
 */
export function toFormWidgets(stored: Widget[], formWidgets: readonly FormWidget[] = []): FormWidget[] {
  const storedIds = new Set(stored.map(({ id }) => id));
  const unmatched = new Map(formWidgets.filter(({ id }) => !storedIds.has(id)).map((widget) => [widget.id, widget]));
  return stored.map(toForm).map((widget) => {
    if (formWidgets.some(({ id }) => id === widget.id)) return widget;
    const match = [...unmatched.values()].find(({ type, name }) => type === widget.type && name === widget.name);
    if (!match) return widget;
    unmatched.delete(match.id);
    return { ...widget, id: match.id };
  });
}

export const toStored = ({ cell, ...widget }: FormWidget) => ({ ...widget, coordinates: cellPosition(cell).map(String) });

/** Drafts contain the widgets as they are stored. New ones can lack an id. */
export const draftFields: DraftFields<{ widgets: FormWidget[] }> = {
  widgets: {
    write: (widgets: FormWidget[]) => ({ widgets: widgets.map(toStored) }),
    read: ({ widgets }: { widgets?: (Widget | FormWidget)[] }) =>
      widgets?.map((widget) => ("cell" in widget ? widget : toForm({ ...widget, id: widget.id || newId() }))),
  },
};
