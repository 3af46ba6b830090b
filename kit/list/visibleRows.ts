/** Lists up to this length render completely. */
export const fullRenderLimit = 60;
/** Distance in pixels beyond the viewport that is rendered too. */
export const defaultOverscan = 600;

export type RowRange = { first: number; last: number };

/**
 * Returns the range of rows near the viewport, for a list whose upper edge is at `top`. The range changes in steps, which limits re-renders
 * while scrolling.
 */
export function rowsInView(
  top: number,
  windowHeight: number,
  rowHeight: number,
  count: number,
  overscan = defaultOverscan,
  step = 3,
): RowRange {
  const clamp = (row: number) => Math.min(count, Math.max(0, row));
  return {
    first: clamp(Math.floor((-top - overscan) / rowHeight / step) * step),
    last: clamp(Math.ceil((windowHeight - top + overscan) / rowHeight / step) * step),
  };
}
