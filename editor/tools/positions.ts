import type { EditorView } from "prosemirror-view";

/** Returns a virtual element at a text range, measured whenever the page scrolls or the text re-renders. */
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

/** Returns the HTML element of a block in this editor. Other elements with the same id can be in the preview. */
export const elementOfBlock = (view: EditorView, blockId: string) =>
  view.dom.querySelector<HTMLElement>(`:scope > [data-block-id="${CSS.escape(blockId)}"]`);

/** Returns a virtual element at a block, whose DOM element changes when it is moved or edited. */
export const blockPosition = (view: EditorView, blockId: string) => ({
  contextElement: view.dom,
  getBoundingClientRect: () => (elementOfBlock(view, blockId) ?? view.dom).getBoundingClientRect(),
});
