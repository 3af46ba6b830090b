type Item = { type: string; depth: number };

const isItem = ({ type }: Item) => type === "NumberedList" || type === "BulletedList";

/**
 * Returns the numbers of all list items. Bullets count too. A list ends at any other block, and a nested one at the next item of a higher
 * level.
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
