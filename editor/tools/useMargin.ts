import { useEffect } from "react";
import { Selection, TextSelection } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { blockAt, selectionIn } from "../core/blocks.ts";
import { selectedBy } from "../core/blockKeys.ts";
import { BlockSelection } from "../core/BlockSelection.ts";
import { newParagraph } from "../core/codec.ts";
import type { Editor } from "../core/Editor.ts";
import { blockAtHeight, isBelowBlocks } from "../core/heights.ts";
import { blockOf } from "../core/schema.ts";
import { elementOfBlock } from "./positions.ts";

/** Pixels that the pointer moves before a click becomes a selection. */
const dragThreshold = 4;

/** Places the cursor in an empty line below the last block. */
function placeCursorBelow(view: EditorView) {
  const { doc, tr } = view.state;
  const last = blockAt(doc, doc.childCount - 1);
  const isEmptyLine = last.node.isTextblock && !last.node.content.size;
  if (!isEmptyLine) tr.insert(doc.content.size, newParagraph());
  view.dispatch(tr.setSelection(TextSelection.create(tr.doc, tr.doc.content.size - 1)).scrollIntoView());
  view.focus();
}

const clampInside = (value: number, from: number, to: number) => Math.min(Math.max(value, from + 1), to - 1);

/** Places the cursor in the nearest text. */
function placeCursorNear(view: EditorView, { clientX, clientY }: MouseEvent) {
  const { doc, tr } = view.state;
  const { node, index } = blockAt(doc, blockAtHeight(view, clientY));
  const box = elementOfBlock(view, blockOf(node).id!)?.getBoundingClientRect();
  const position =
    box && view.posAtCoords({ left: clampInside(clientX, box.left, box.right), top: clampInside(clientY, box.top, box.bottom) });
  view.dispatch(tr.setSelection(position && !node.isLeaf ? Selection.near(doc.resolve(position.pos)) : selectionIn(doc, index)));
  view.focus();
}

/** In the margins, dragging selects whole blocks, and a click below the last one adds a line. */
export function useMargin(editor: Editor | undefined) {
  useEffect(() => {
    if (!editor) return undefined;
    const { view, surface } = editor;

    function isInMargin({ target, clientY, offsetY }: MouseEvent) {
      if (target === surface || target === view.dom) return true;
      // Excludes the scrollbar of a wide table, which is below the table.
      return isBelowBlocks(view, clientY) && offsetY < (target as Element).clientHeight;
    }

    function startSelection(event: MouseEvent) {
      if (!isInMargin(event) || event.button !== 0) return;
      // Prevents the browser and ProseMirror from selecting text.
      event.preventDefault();
      event.stopPropagation();
      const start = blockAtHeight(view, event.clientY);
      const isBelow = isBelowBlocks(view, event.clientY);
      let hasMoved = false;

      function extendSelection({ clientY }: MouseEvent) {
        if (!hasMoved && Math.abs(clientY - event.clientY) < dragThreshold) return;
        hasMoved = true;
        const selection = BlockSelection.between(view.state.doc, start, blockAtHeight(view, clientY));
        if (!selection.eq(view.state.selection)) view.dispatch(view.state.tr.setSelection(selection).setMeta(selectedBy, "mousemove"));
      }
      function endSelection() {
        removeEventListener("mousemove", extendSelection);
        if (hasMoved) view.focus();
        else if (isBelow) placeCursorBelow(view);
        else placeCursorNear(view, event);
      }
      addEventListener("mousemove", extendSelection);
      addEventListener("mouseup", endSelection, { once: true });
    }
    // Prevents the browser from opening a file that is dropped outside the text.
    const preventFileDrop = (event: DragEvent) => event.preventDefault();
    surface.addEventListener("mousedown", startSelection, true);
    surface.addEventListener("dragover", preventFileDrop);
    surface.addEventListener("drop", preventFileDrop);
    return () => {
      surface.removeEventListener("mousedown", startSelection, true);
      surface.removeEventListener("dragover", preventFileDrop);
      surface.removeEventListener("drop", preventFileDrop);
    };
  }, [editor]);
}
