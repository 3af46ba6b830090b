type Item = { type: string; depth: number };

const isItem = ({ type }: Item) => type === "NumberedList" || type === "BulletedList";

/**
 * The number of every list item, in one pass. Dots take up a number too. A list ends at any other block, and a deeper
 * one at the next item above it.
 */
export function numberItems(blocks: readonly Item[]): (number | undefined)[] {
  let counts: number[] = [];
  return blocks.map((block) => {
    if (!isItem(block)) {
      counts = [];
      return undefined;
    }
    counts.length = Math.min(counts.length, block.depth + 1);
    return (counts[block.depth] = (counts[block.depth] ?? 0) + 1);
  });
}
