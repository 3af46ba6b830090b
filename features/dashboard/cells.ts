import type { Widget } from "./store.ts";

/** How many cells a panel is wide. */
export const panelColumns = 6;

/** The cells of a panel in the order in which they are read. */
export const cellAt = (column: number, row: number) => row * panelColumns + column;
export const cellPosition = (cell: number) => [cell % panelColumns, Math.floor(cell / panelColumns)] as const;

/** A widget as it is stored, or as the form of a panel holds it: by its first cell. */
export type PositionedWidget = { size: string } & (Pick<Widget, "coordinates"> | { cell: number });

export type Placed<T> = { widget: T; column: number; row: number; width: number; height: number };

const toNumber = (text: string | undefined, otherwise: number) => Number.parseInt(text ?? "", 10) || otherwise;

/** Where a widget would like to stand. One that is wider than the panel takes all of it. */
export function requestedPlacement<T extends PositionedWidget>(widget: T, columns = panelColumns): Placed<T> {
  const [width, height] = widget.size.split(":");
  const wide = Math.min(toNumber(width, 3), columns);
  const [column, row] = "cell" in widget ? cellPosition(widget.cell) : widget.coordinates.map((place) => toNumber(place, 0));
  return { widget, column: Math.min(column ?? 0, columns - wide), row: row ?? 0, width: wide, height: toNumber(height, 2) };
}

const byPlace = (one: Placed<unknown>, other: Placed<unknown>) => one.row - other.row || one.column - other.column;

/** Lets each float up to the first free row, one after the other. */
function stack<T>(wishes: Placed<T>[], columns: number): Placed<T>[] {
  const ends = Array<number>(columns).fill(0);
  return wishes.map((wish) => {
    const row = Math.max(...ends.slice(wish.column, wish.column + wish.width));
    ends.fill(row + wish.height, wish.column, wish.column + wish.width);
    return { ...wish, row };
  });
}

/** The widgets of a panel where they stand, in the order in which they are read. */
export const arrangeWidgets = <T extends PositionedWidget>(widgets: T[], columns = panelColumns) =>
  stack(widgets.map((widget) => requestedPlacement(widget, columns)).toSorted(byPlace), columns).toSorted(byPlace);

const isAcross = (one: Placed<unknown>, other: Placed<unknown>) =>
  one.column < other.column + other.width && other.column < one.column + one.width;

/** The same while one of them is held elsewhere: those whose middle it has not passed make room below it. */
export function arrangeAround<T extends { id: string }>(placed: Placed<T>[], held: Placed<T>, columns = panelColumns): Placed<T>[] {
  const others = stack(
    placed.filter(({ widget }) => widget.id !== held.widget.id),
    columns,
  ).toSorted(byPlace);
  const above: Placed<T>[] = [];
  const below = [held];
  for (const other of others) {
    const isPassed = other.row + other.height / 2 <= held.row;
    const makesRoom = below.some((one) => isAcross(one, other) && (one !== held || !isPassed));
    (makesRoom ? below : above).push(other);
  }
  return stack([...above, ...below], columns).toSorted(byPlace);
}
