import { cellAt, cellPosition } from "../cells.ts";
import type { Widget, WidgetEntry } from "../store.ts";

/** A widget in the panel's form. Its position is a single number, so that moves in two windows are not mixed. */
export type FormWidget = WidgetEntry & { cell: number };

const toForm = ({ id, type, name, size, payload, coordinates }: Widget): FormWidget => {
  const [column = 0, row = 0] = coordinates.map(Number);
  return { id, type, name, size, payload, cell: cellAt(column, row) };
};

/**
 * Converts stored widgets to form values. A widget added in the form gets a new id when it is stored; the form keeps the old one, or it
 * would seem to come from somebody else.
 */
export function toFormWidgets(stored: Widget[], held: readonly FormWidget[] = []): FormWidget[] {
  const known = new Set(stored.map(({ id }) => id));
  const free = new Map(held.filter(({ id }) => !known.has(id)).map((widget) => [widget.id, widget]));
  return stored.map(toForm).map((widget) => {
    if (held.some(({ id }) => id === widget.id)) return widget;
    const same = [...free.values()].find(({ type, name }) => type === widget.type && name === widget.name);
    if (!same) return widget;
    free.delete(same.id);
    return { ...widget, id: same.id };
  });
}

export const toStored = ({ cell, ...widget }: FormWidget) => ({ ...widget, coordinates: cellPosition(cell).map(String) });
