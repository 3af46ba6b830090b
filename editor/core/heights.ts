import type { EditorView } from "prosemirror-view";

const blocksOf = (view: EditorView) => [...view.dom.children].filter((child) => child.hasAttribute("data-block-id"));

/** Returns the index of the block at a vertical position, or the last one above it. */
export function blockAtHeight(view: EditorView, y: number): number {
  const below = blocksOf(view).findIndex((block) => block.getBoundingClientRect().top > y);
  return below < 0 ? view.state.doc.childCount - 1 : Math.max(below - 1, 0);
}

export type Gap = { index: number; y: number };
/** Distance in pixels of the first and last gap from the document. */
const outerGap = 4;

/** Returns the nearest gap between two blocks. */
export function gapAtHeight(view: EditorView, y: number): Gap {
  const boxes = blocksOf(view).map((block) => block.getBoundingClientRect());
  const below = boxes.findIndex(({ top, bottom }) => y < (top + bottom) / 2);
  const index = below < 0 ? boxes.length : below;
  const [above, next] = [boxes[index - 1], boxes[index]];
  if (!next) return { index, y: above!.bottom + outerGap };
  return { index, y: above ? (above.bottom + next.top) / 2 : next.top - outerGap };
}

export const isBelowBlocks = (view: EditorView, y: number) => y > (blocksOf(view).at(-1)?.getBoundingClientRect().bottom ?? 0);
