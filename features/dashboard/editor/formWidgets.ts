import { cellAt, cellPosition } from "../cells.ts";
import type { Widget, WidgetEntry } from "../store.ts";

/** A widget in the form of a panel. Its place is one number: moved in two windows, it stands where one of them has put it. */
export type FormWidget = WidgetEntry & { cell: number };

const toForm = ({ id, type, name, size, payload, coordinates }: Widget): FormWidget => {
  const [column = 0, row = 0] = coordinates.map(Number);
  return { id, type, name, size, payload, cell: cellAt(column, row) };
};

/**
 * The stored widgets for a form that holds some already. One that was added there has another id once it is stored; it keeps
 * the one that it has in the form, or it would look as if somebody else had added it.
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
