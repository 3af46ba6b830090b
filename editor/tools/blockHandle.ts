import { TextSelection } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { findBlock } from "../core/blocks.ts";
import { selectedBy } from "../core/blockKeys.ts";
import { BlockSelection, selectedBlocks } from "../core/BlockSelection.ts";
import { writeClipboard, copySelection } from "../core/clipboard.ts";
import { newParagraph } from "../core/codec.ts";
import { openInsertMenu } from "../core/inserting.ts";
import { elementOfBlock } from "./positions.ts";

// What the handle next to a block does: clicks select the block, and dragging moves it.

/** Selects a block, or extends the selection to it. */
export function selectBlock(view: EditorView, blockId: string, { extend = false } = {}) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return;
  const anchor = extend ? (selectedBlocks(view.state)?.anchor ?? view.state.selection.$anchor.index(0)) : found.index;
  view.dispatch(view.state.tr.setSelection(BlockSelection.between(view.state.doc, anchor, found.index)).setMeta(selectedBy, "handle"));
  view.focus();
}

/** Opens the insertion menu in an empty line, or in a new one below. */
export function addBelow(view: EditorView, blockId: string) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return;
  const { node, pos } = found;
  const isEmptyLine = node.isTextblock && !node.content.size;
  const start = isEmptyLine ? pos : pos + node.nodeSize;
  if (!isEmptyLine) view.dispatch(view.state.tr.insert(start, newParagraph()));
  const tr = openInsertMenu(view.state, start + 1);
  view.dispatch(tr.setSelection(TextSelection.create(tr.doc, start + 1)).scrollIntoView());
  view.focus();
}

/** Starts dragging a block, or all selected blocks if it is one of them. */
export function dragBlock(view: EditorView, blockId: string, data: DataTransfer) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return;
  const selected = selectedBlocks(view.state);
  if (!selected || found.index < selected.from || found.index > selected.to) selectBlock(view, blockId);
  writeClipboard(data, copySelection(view.state));
  data.effectAllowed = "copyMove";
  const element = elementOfBlock(view, blockId);
  if (element) data.setDragImage(element, 0, 0);
  view.dragging = { slice: view.state.selection.content(), move: true };
}
