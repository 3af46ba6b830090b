import { toggleMark } from "prosemirror-commands";
import type { Node, ResolvedPos } from "prosemirror-model";
import { TextSelection, type Command, type EditorState, type Transaction } from "prosemirror-state";
import type { Align, Mark } from "#common/document/types.ts";
import { kindOf } from "../blocks/index.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { insertParagraphBelow, blockAt, currentBlock, selectionAtGap, selectionIn, type FoundBlock } from "./blocks.ts";
import { BlockSelection, selectedBlocks } from "./BlockSelection.ts";
import { newParagraph, readBlock, typeOfBlock } from "./codec.ts";
import { blockOf, markType, nodeName, schema, type BlockAttribute } from "./schema.ts";

/** Checks for a block that consists of a single text. It can be merged and converted. */
export const isTextBlock = (node: Node) => node.isTextblock;
export const isInTextBlock = ($pos: ResolvedPos) => $pos.depth === 1 && $pos.parent.isTextblock;

/** Returns the blocks that a command applies to: the selected ones, or those that the text selection touches. */
export function targetBlocks(state: EditorState): FoundBlock[] {
  const { $from, $to } = state.selection;
  const range = selectedBlocks(state);
  const [from, to] = range ? [range.from, range.to] : [$from.index(0), $to.index(0)];
  const found: FoundBlock[] = [];
  state.doc.forEach((node, pos, index) => {
    if (index >= from && index <= to) found.push({ node, pos, index });
  });
  return found;
}

const withMeta = (node: Node, meta: Partial<BlockAttribute["meta"]>): BlockAttribute => {
  const block = blockOf(node);
  return { ...block, meta: { ...block.meta, ...meta } };
};

const setTargetMeta =
  (change: (node: Node) => Partial<BlockAttribute["meta"]>): Command =>
  (state, dispatch) => {
    const { tr } = state;
    for (const { node, pos } of targetBlocks(state)) tr.setNodeAttribute(pos, "block", withMeta(node, change(node)));
    dispatch?.(tr);
    return true;
  };

export const depthOf = (node: Node) => Number(blockOf(node).meta.depth) || 0;

export const indent = (by: 1 | -1) => setTargetMeta((node) => ({ depth: Math.max(depthOf(node) + by, 0) }));
export const alignBlocks = (align: Align) => setTargetMeta(() => ({ align }));

/** Toggles a mark. If only a part of the selection has it, the whole selection gets it. */
export const toggle = (mark: Mark): Command => toggleMark(markType(mark), null, { removeWhenPresent: false });

const isTextType = (type: string) => schema.nodes[nodeName(kindOf(type)!.root)]!.isTextblock;

/**
 * Converts a text to another block type, and preserves content, position and ids. Unknown properties of the old element (`more`) are
 * dropped.
 */
function convertBlock(tr: Transaction, { node, pos }: FoundBlock, type: string) {
  const { type: element, props = null } = newBlock(type).value[0]!;
  const { id, block } = node.attrs;
  return tr.setBlockType(pos, pos + node.nodeSize, schema.nodes[nodeName(element)]!, { id, props, more: null, block });
}

/** Converts the selected texts to another block type. Other blocks are unchanged. */
export const convertTo =
  (type: string): Command =>
  (state, dispatch) => {
    if (!isTextType(type)) return false;
    const { tr } = state;
    for (const found of targetBlocks(state)) if (isTextBlock(found.node) && typeOfBlock(found.node) !== type) convertBlock(tr, found, type);
    dispatch?.(tr);
    return tr.docChanged;
  };

/** Inserts a block at the cursor: converts a text to another type of text, replaces an empty line, or adds the block below. */
export function insertBlockOfType(tr: Transaction, type: string): Transaction {
  const current = currentBlock(tr);
  const { node, pos, index } = current;
  if (isTextBlock(node) && isTextType(type)) return convertBlock(tr, current, type);
  const block = readBlock(newBlock(type, {}, { depth: depthOf(node) }));
  const replacesLine = isTextBlock(node) && !node.content.size;
  if (replacesLine) tr.replaceWith(pos, pos + node.nodeSize, block);
  else tr.insert(pos + node.nodeSize, block);
  const newIndex = replacesLine ? index : index + 1;
  const newSelection = selectionIn(tr.doc, newIndex);
  const hasText = !(newSelection instanceof BlockSelection);
  if (hasText) return tr.setSelection(newSelection);
  if (kindOf(type)!.needsNoInput) return insertParagraphBelow(tr, newIndex);
  // Adds a line after an image at the end of the document.
  if (newIndex === tr.doc.childCount - 1) tr.insert(tr.doc.content.size, newParagraph());
  return tr.setSelection(selectionIn(tr.doc, newIndex));
}

/** Moves the cursor from a selected image to a line below, so that typing does not replace the image. Returns whether one was selected. */
export function leaveSelectedMedia(tr: Transaction): boolean {
  const selected = selectedBlocks(tr);
  const isMedia = !!selected && selected.from === selected.to && tr.doc.child(selected.from).isLeaf;
  if (isMedia) insertParagraphBelow(tr, selected.from);
  return isMedia;
}

/** Deletes the selection. Partly selected cells and accordion items are cleared, not merged. */
export function deleteSelection(tr: Transaction): Transaction {
  const { $from, $to, from, to } = tr.selection;
  const isBlockSelection = tr.selection instanceof BlockSelection;
  // Only texts that are separate blocks can be merged.
  if (isBlockSelection || $from.sameParent($to) || (isInTextBlock($from) && isInTextBlock($to))) {
    tr.deleteSelection();
    return isBlockSelection ? tr.setSelection(selectionAtGap(tr.doc, Math.min(from, tr.doc.content.size))) : tr;
  }
  const ranges: [number, number][] = [];
  tr.doc.nodesBetween(from, to, (node, pos, parent) => {
    const end = pos + node.nodeSize;
    if (parent === tr.doc && pos >= from && end <= to) ranges.push([pos, end]);
    else if (node.isTextblock) ranges.push([Math.max(from, pos + 1), Math.min(to, end - 1)]);
    else return true;
    return false;
  });
  for (const [start, end] of ranges.toReversed()) if (end > start) tr.delete(start, end);
  return tr.setSelection(TextSelection.near(tr.doc.resolve(tr.mapping.map(from, -1)), 1));
}

export const deleteSelectionCommand: Command = (state, dispatch) => {
  if (state.selection.empty) return false;
  dispatch?.(deleteSelection(state.tr).scrollIntoView());
  return true;
};

/** Moves the selected blocks past their neighbour. */
export const moveBlocks =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    const blocks = targetBlocks(state);
    const [first, last] = [blocks[0]!, blocks.at(-1)!];
    const next = by < 0 ? first.index - 1 : last.index + 1;
    if (next < 0 || next >= state.doc.childCount) return true;
    const neighbour = blockAt(state.doc, next);
    const { tr } = state;
    const size = last.pos + last.node.nodeSize - first.pos;
    tr.delete(neighbour.pos, neighbour.pos + neighbour.node.nodeSize);
    tr.insert(by < 0 ? neighbour.pos + size : first.pos, neighbour.node);
    dispatch?.(tr.scrollIntoView());
    return true;
  };

export const currentBlockType = (state: EditorState) => typeOfBlock(currentBlock(state).node);

/** Checks whether the whole selection has a mark, or the next typed text will. */
export function hasMark({ selection, storedMarks, doc }: EditorState, mark: Mark): boolean {
  const type = markType(mark);
  if (selection.empty) return !!type.isInSet(storedMarks ?? selection.$from.marks());
  const { from, to } = selection;
  let isMarked: boolean | undefined;
  doc.nodesBetween(from, to, (node, pos, parent) => {
    // Ignores whitespace and text that cannot have marks, like the command that toggles them.
    const hasText = node.isText && parent!.type.allowsMarkType(type) && node.text!.slice(Math.max(from - pos, 0), to - pos).trim();
    if (hasText) isMarked = isMarked !== false && !!type.isInSet(node.marks);
  });
  return !!isMarked;
}
