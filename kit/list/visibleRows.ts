/** Lists up to this length are drawn whole. */
export const shortList = 60;
/** So much beyond the window is drawn too, since a wheel turns further than a row. */
export const margin = 600;

export type RowRange = { first: number; last: number };

/**
 * The rows that lie in the window or so near to it, for a list whose upper edge lies at `top`. The range moves in steps, so
 * that not every turn of the wheel draws something, and small ones, so that none holds up the scrolling.
 */
export function rowsInView(top: number, windowHeight: number, rowHeight: number, count: number, beyond = margin, step = 3): RowRange {
  const clamp = (row: number) => Math.min(count, Math.max(0, row));
  return {
    first: clamp(Math.floor((-top - beyond) / rowHeight / step) * step),
    last: clamp(Math.ceil((windowHeight - top + beyond) / rowHeight / step) * step),
  };
}
