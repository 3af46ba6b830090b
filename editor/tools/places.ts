import type { EditorView } from "prosemirror-view";

/** A stretch of text for a menu to stand beside. It is measured anew whenever the page moves or the text is drawn again. */
export function textPosition(view: EditorView, from?: number, to?: number) {
  return {
    contextElement: view.dom,
    getBoundingClientRect() {
      const { selection } = view.state;
      const start = from ?? selection.from;
      const end = to ?? selection.to;
      if (start === end) {
        const { left, top, bottom } = view.coordsAtPos(start);
        return new DOMRect(left, top, 0, bottom - top);
      }
      const range = document.createRange();
      const [first, last] = [view.domAtPos(start, 1), view.domAtPos(end, -1)];
      range.setStart(first.node, first.offset);
      range.setEnd(last.node, last.offset);
      return range.getBoundingClientRect();
    },
  };
}

/** Looked up within the own editor: the preview shows the same ids. */
export const elementOfBlock = (view: EditorView, blockId: string) =>
  view.dom.querySelector<HTMLElement>(`:scope > [data-block-id="${CSS.escape(blockId)}"]`);

/** The same for a whole block, which is another element once it was moved or changed. */
export const blockPosition = (view: EditorView, blockId: string) => ({
  contextElement: view.dom,
  getBoundingClientRect: () => (elementOfBlock(view, blockId) ?? view.dom).getBoundingClientRect(),
});
