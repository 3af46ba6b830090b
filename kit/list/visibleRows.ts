/** Lists up to this length render completely. */
export const fullRenderLimit = 60;
/** Distance in pixels beyond the viewport that is rendered too. */
export const defaultOverscan = 600;

/** The range starts and ends at multiples of this number, which limits re-renders while scrolling. */
const rangeStep = 3;

/** Rows from `first` up to, but not including, `last`. */
export type RowRange = { first: number; last: number };

/** Returns the range of rows near the viewport, for a list whose upper edge is at `top`. */
export function rowsInView(top: number, windowHeight: number, rowHeight: number, count: number, overscan = defaultOverscan): RowRange {
  const clamp = (row: number) => Math.min(count, Math.max(0, row));
  return {
    first: clamp(Math.floor((-top - overscan) / rowHeight / rangeStep) * rangeStep),
    last: clamp(Math.ceil((windowHeight - top + overscan) / rowHeight / rangeStep) * rangeStep),
  };
}
