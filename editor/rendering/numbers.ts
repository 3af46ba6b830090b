type Item = { type: string; depth: number };

const isItem = ({ type }: Item) => type === "NumberedList" || type === "BulletedList";

/**
 * Returns the number of each list item within its list. Bulleted items count like numbered ones. A list ends at a block of another type, or
 * at an item that is less indented.
 */
export function numberItems(blocks: readonly Item[]): (number | undefined)[] {
  /** Number of items in the current list, by indentation. */
  let counts: number[] = [];
  return blocks.map((block) => {
    if (!isItem(block)) {
      counts = [];
      return undefined;
    }
    // An item ends all lists that are more indented.
    counts = counts.slice(0, block.depth + 1);
    const number = (counts[block.depth] ?? 0) + 1;
    counts[block.depth] = number;
    return number;
  });
}
