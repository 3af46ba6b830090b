/** Gap between chips in pixels. */
const gap = 2;
/** Width of the "+N" chip in pixels, until it is measured. */
const defaultMoreWidth = 35;

/** Returns the number of chips that fit in a row next to the "+N" chip. */
export function fitChips(widths: number[], availableWidth: number, moreWidth = defaultMoreWidth): number {
  let used = moreWidth;
  const first = widths.findIndex((width) => (used += width + gap) >= availableWidth);
  return first < 0 ? widths.length : first;
}
