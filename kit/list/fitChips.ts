/** What parts two chips. */
const gap = 2;
/** What the "+N" chip takes up when it is not there to be measured. */
const usualMoreWidth = 35;

/** How many chips of a row fit, with room kept for the "+N" chip. */
export function fitChips(widths: number[], room: number, moreWidth = usualMoreWidth): number {
  let used = moreWidth;
  const first = widths.findIndex((width) => (used += width + gap) >= room);
  return first < 0 ? widths.length : first;
}
