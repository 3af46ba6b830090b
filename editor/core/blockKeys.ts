import { Selection, TextSelection, type Command } from "prosemirror-state";
import { insertParagraphBelow, blockAt, currentBlock } from "./blocks.ts";
import { BlockSelection, selectedBlocks } from "./BlockSelection.ts";
import { isInTextBlock } from "./commands.ts";

/**
 * Metadata with the origin of a block selection. The toolbar only opens after a drag ("mousemove"), or a selection with Shift and an arrow
 * or with Mod-A ("keyboard").
 */
export const selectedBy = "selectedBy";

/** Escape selects the block with the cursor. */
export const selectCurrentBlock: Command = (state, dispatch) => {
  if (selectedBlocks(state)) return false;
  const { index } = currentBlock(state);
  dispatch?.(state.tr.setSelection(BlockSelection.between(state.doc, index, index)).setMeta(selectedBy, "escape"));
  return true;
};

/** Arrow keys move between selected blocks, and back into text. With Shift, they extend the selection. */
export const moveBlockSelection =
  (by: 1 | -1, { extend = false } = {}): Command =>
  (state, dispatch) => {
    const selected = selectedBlocks(state);
    if (!selected) return false;
    const isLast = selected.head === state.doc.childCount - 1;
    // Adds a line after a table or image at the end of the document.
    if (by > 0 && !extend && isLast && !state.doc.lastChild!.isTextblock) {
      dispatch?.(insertParagraphBelow(state.tr, selected.head));
      return true;
    }
    const head = Math.min(Math.max(selected.head + by, 0), state.doc.childCount - 1);
    const { node, pos } = blockAt(state.doc, head);
    const isMediaSelected = selected.from === selected.to && state.doc.child(selected.from).isLeaf;
    const entersText = !extend && isMediaSelected && node.isTextblock;
    const selection = entersText
      ? Selection.near(state.doc.resolve(by > 0 ? pos : pos + node.nodeSize), by)
      : BlockSelection.between(state.doc, extend ? selected.anchor : head, head);
    dispatch?.(
      state.tr
        .setSelection(selection)
        .setMeta(selectedBy, extend ? "keyboard" : "arrow")
        .scrollIntoView(),
    );
    return true;
  };

/** Enter on a selected block moves the cursor into its text, or to a new line below. */
export const enterBlock: Command = (state, dispatch) => {
  const selected = selectedBlocks(state);
  if (!selected) return false;
  const { node, pos } = blockAt(state.doc, selected.to);
  const { tr } = state;
  if (node.isLeaf) insertParagraphBelow(tr, selected.to);
  else tr.setSelection(Selection.near(tr.doc.resolve(pos + node.nodeSize), -1));
  dispatch?.(tr.scrollIntoView());
  return true;
};

/** Left and Right return to the adjacent text. */
export const leaveBlocks =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    if (!selectedBlocks(state)) return false;
    const { from, to } = state.selection;
    dispatch?.(state.tr.setSelection(Selection.near(state.doc.resolve(by < 0 ? from : to), by)).scrollIntoView());
    return true;
  };

/** Moves the cursor from selected blocks to the start or end of the document, which browsers cannot. */
export const leaveToDocumentEdge =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    if (!selectedBlocks(state)) return false;
    dispatch?.(state.tr.setSelection(by < 0 ? Selection.atStart(state.doc) : Selection.atEnd(state.doc)).scrollIntoView());
    return true;
  };

/** An arrow key at the edge of a text selects the adjacent block if it has no text. */
export const selectAdjacentBlock =
  (by: 1 | -1, direction: "up" | "down" | "left" | "right"): Command =>
  (state, dispatch, view) => {
    const { selection } = state;
    const isCursorAtEdge = selection instanceof TextSelection && selection.empty && !!view?.endOfTextblock(direction);
    if (!isCursorAtEdge || !isInTextBlock(selection.$from)) return false;
    const index = currentBlock(state).index + by;
    if (!state.doc.maybeChild(index)?.isLeaf) return false;
    dispatch?.(
      state.tr
        .setSelection(BlockSelection.between(state.doc, index, index))
        .setMeta(selectedBy, "arrow")
        .scrollIntoView(),
    );
    return true;
  };

/** Selects the surrounding text, then the whole document. */
export const selectMore: Command = (state, dispatch) => {
  const { selection, doc } = state;
  const { $from, $to } = selection;
  const isPartOfText = $from.parent.isTextblock && $from.sameParent($to) && selection.to - selection.from < $from.parent.content.size;
  const next = isPartOfText ? TextSelection.create(doc, $from.start(), $from.end()) : BlockSelection.between(doc, 0, doc.childCount - 1);
  dispatch?.(state.tr.setSelection(next).setMeta(selectedBy, "keyboard"));
  return true;
};
