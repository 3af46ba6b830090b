/** Gap between chips in pixels. */
const gap = 2;
/** Width of the "+N" chip in pixels, until it is measured. */
const defaultMoreWidth = 35;

/** Returns the number of chips that fit in a row next to the "+N" chip. */
export function fitChips(widths: number[], availableWidth: number, moreWidth = defaultMoreWidth): number {
  let usedWidth = moreWidth;
  for (const [index, width] of widths.entries()) {
    usedWidth += width + gap;
    if (usedWidth >= availableWidth) return index;
  }
  return widths.length;
}
