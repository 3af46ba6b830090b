import { Selection, TextSelection, type Command } from "prosemirror-state";
import { blockAt, currentBlock, selectionIn } from "./blocks.ts";
import { BlockSelection, selectedBlocks } from "./BlockSelection.ts";
import { newParagraph } from "./codec.ts";

/** How whole blocks came to be selected; the toolbar opens only for selections that were meant as such. */
export const selectedBy = "selectedBy";

/** Escape: from the text to its block. */
export const selectBlock: Command = (state, dispatch) => {
  if (selectedBlocks(state)) return false;
  const { index } = currentBlock(state);
  dispatch?.(state.tr.setSelection(BlockSelection.between(state.doc, index, index)).setMeta(selectedBy, "escape"));
  return true;
};

/** Down from a table or a picture that ends the document: a line to write on. */
const writeBelow: Command = ({ doc, tr }, dispatch) => {
  tr.insert(doc.content.size, newParagraph());
  dispatch?.(tr.setSelection(selectionIn(tr.doc, doc.childCount)).scrollIntoView());
  return true;
};

/** The arrows lead from block to block while one is selected, and past a picture on with the text; with Shift, more are selected. */
export const stepBlocks =
  (by: 1 | -1, extend: boolean): Command =>
  (state, dispatch) => {
    const chosen = selectedBlocks(state);
    if (!chosen) return false;
    const isLast = chosen.head === state.doc.childCount - 1;
    if (by > 0 && !extend && isLast && !state.doc.lastChild!.isTextblock) return writeBelow(state, dispatch);
    const head = Math.min(Math.max(chosen.head + by, 0), state.doc.childCount - 1);
    const { node, pos } = blockAt(state.doc, head);
    const isPast = !extend && chosen.from === chosen.to && state.doc.child(chosen.from).isLeaf && node.isTextblock;
    const selection = isPast
      ? Selection.near(state.doc.resolve(by > 0 ? pos : pos + node.nodeSize), by)
      : BlockSelection.between(state.doc, extend ? chosen.anchor : head, head);
    dispatch?.(
      state.tr
        .setSelection(selection)
        .setMeta(selectedBy, extend ? "keyboard" : "arrow")
        .scrollIntoView(),
    );
    return true;
  };

/** Enter on a selected block: into its text, or to a new line below one without text. */
export const enterBlock: Command = (state, dispatch) => {
  const chosen = selectedBlocks(state);
  if (!chosen) return false;
  const { node, pos } = blockAt(state.doc, chosen.to);
  const end = pos + node.nodeSize;
  const { tr } = state;
  if (node.isLeaf) tr.insert(end, newParagraph()).setSelection(selectionIn(tr.doc, chosen.to + 1));
  else tr.setSelection(Selection.near(tr.doc.resolve(end), -1));
  dispatch?.(tr.scrollIntoView());
  return true;
};

/** Left and right lead back into the text around. */
export const leaveBlocks =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    if (!selectedBlocks(state)) return false;
    const { from, to } = state.selection;
    dispatch?.(state.tr.setSelection(Selection.near(state.doc.resolve(by < 0 ? from : to), by)).scrollIntoView());
    return true;
  };

/** An arrow that leads from a text to a block without text selects that block. */
export const stepToBlock =
  (by: 1 | -1, direction: "up" | "down" | "left" | "right"): Command =>
  (state, dispatch, view) => {
    if (!(state.selection instanceof TextSelection) || !state.selection.empty || !view?.endOfTextblock(direction)) return false;
    const index = currentBlock(state).index + by;
    if (index < 0 || index >= state.doc.childCount || !state.doc.child(index).isLeaf || state.selection.$from.depth > 1) return false;
    dispatch?.(
      state.tr
        .setSelection(BlockSelection.between(state.doc, index, index))
        .setMeta(selectedBy, "arrow")
        .scrollIntoView(),
    );
    return true;
  };

/** First the text around the caret, then the whole document. */
export const selectMore: Command = (state, dispatch) => {
  const { selection, doc } = state;
  const { $from, $to } = selection;
  const isWholeText = !$from.parent.isTextblock || !$from.sameParent($to) || selection.to - selection.from === $from.parent.content.size;
  const next = isWholeText ? BlockSelection.between(doc, 0, doc.childCount - 1) : TextSelection.create(doc, $from.start(), $from.end());
  dispatch?.(state.tr.setSelection(next).setMeta(selectedBy, "keyboard"));
  return true;
};
