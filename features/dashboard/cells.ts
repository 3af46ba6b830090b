import type { Widget } from "./store.ts";

/** Number of columns of a panel. */
export const panelColumns = 6;

/** Returns the index of a cell, in reading order. */
export const cellAt = (column: number, row: number) => row * panelColumns + column;
export const cellPosition = (cell: number) => [cell % panelColumns, Math.floor(cell / panelColumns)] as const;

/** A widget with the position of its upper left cell: coordinates if it is stored, the cell's index in the form. */
export type PositionedWidget = { size: string } & (Pick<Widget, "coordinates"> | { cell: number });

export type Placed<T> = { widget: T; column: number; row: number; width: number; height: number };

const toNumber = (text: string | undefined, defaultValue: number) => Number.parseInt(text ?? "", 10) || defaultValue;

/**
 * Returns the requested position of a widget, 3 columns wide and 2 rows high by default. Its width is limited to that of the panel.
 * @internal
 */
export function requestedPlacement<T extends PositionedWidget>(widget: T, columns = panelColumns): Placed<T> {
  const [width, height] = widget.size.split(":");
  const fittedWidth = Math.min(toNumber(width, 3), columns);
  const [column, row] = "cell" in widget ? cellPosition(widget.cell) : widget.coordinates.map((coordinate) => toNumber(coordinate, 0));
  return { widget, column: Math.min(column ?? 0, columns - fittedWidth), row: row ?? 0, width: fittedWidth, height: toNumber(height, 2) };
}

const byPosition = (one: Placed<unknown>, other: Placed<unknown>) => one.row - other.row || one.column - other.column;

/** Moves each widget up to the first free row. */
function stack<T>(requested: Placed<T>[], columns: number): Placed<T>[] {
  const ends = Array<number>(columns).fill(0);
  return requested.map((entry) => {
    const row = Math.max(...ends.slice(entry.column, entry.column + entry.width));
    ends.fill(row + entry.height, entry.column, entry.column + entry.width);
    return { ...entry, row };
  });
}

/** Returns the positions of a panel's widgets, in reading order. */
export const arrangeWidgets = <T extends PositionedWidget>(widgets: T[], columns = panelColumns) =>
  stack(widgets.map((widget) => requestedPlacement(widget, columns)).toSorted(byPosition), columns).toSorted(byPosition);

const sharesColumns = (one: Placed<unknown>, other: Placed<unknown>) =>
  one.column < other.column + other.width && other.column < one.column + one.width;

/**
 * Returns the positions of all widgets while one is being dragged. Widgets in its columns move below it, unless it was dragged below their
 * middle.
 */
export function arrangeAround<T extends { id: string }>(placed: Placed<T>[], dragged: Placed<T>, columns = panelColumns): Placed<T>[] {
  const others = stack(
    placed.filter(({ widget }) => widget.id !== dragged.widget.id),
    columns,
  ).toSorted(byPosition);
  const above: Placed<T>[] = [];
  const below = [dragged];
  for (const other of others) {
    const isPassed = other.row + other.height / 2 <= dragged.row;
    const obstacles = isPassed ? below.filter((widget) => widget !== dragged) : below;
    const movesBelow = obstacles.some((obstacle) => sharesColumns(obstacle, other));
    (movesBelow ? below : above).push(other);
  }
  return stack([...above, ...below], columns).toSorted(byPosition);
}
