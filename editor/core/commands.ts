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

/** A block that is one text: others are joined to it, and it can become another one. */
export const isFlat = (node: Node) => node.isTextblock;
export const inFlatBlock = ($pos: ResolvedPos) => $pos.depth === 1 && $pos.parent.isTextblock;

/** The blocks that a command concerns: those selected, or in which the selection begins, ends and lies. */
export function chosenBlocks(state: EditorState): FoundBlock[] {
  const { $from, $to } = state.selection;
  const whole = selectedBlocks(state);
  const [from, to] = whole ? [whole.from, whole.to] : [$from.index(0), $to.index(0)];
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

const setMetaOfChosen =
  (change: (node: Node) => Partial<BlockAttribute["meta"]>): Command =>
  (state, dispatch) => {
    const { tr } = state;
    for (const { node, pos } of chosenBlocks(state)) tr.setNodeAttribute(pos, "block", withMeta(node, change(node)));
    dispatch?.(tr);
    return true;
  };

export const depthOf = (node: Node) => Number(blockOf(node).meta.depth) || 0;

export const indent = (by: 1 | -1) => setMetaOfChosen((node) => ({ depth: Math.max(depthOf(node) + by, 0) }));
export const alignBlocks = (align: Align) => setMetaOfChosen(() => ({ align }));

export const toggle = (mark: Mark): Command => toggleMark(markType(mark), null, { removeWhenPresent: false });

const isText = (type: string) => schema.nodes[nodeName(kindOf(type)!.root)]!.isTextblock;

/** Makes a text another type of block. Its words, its place and its names stay. */
function become(tr: Transaction, { node, pos }: FoundBlock, type: string) {
  const { type: element, props = null } = newBlock(type).value[0]!;
  const { id, block } = node.attrs;
  return tr.setBlockType(pos, pos + node.nodeSize, schema.nodes[nodeName(element)]!, { id, props, more: null, block });
}

/** Makes the chosen texts blocks of another type. Whatever is no text stays as it is. */
export const turnInto =
  (type: string): Command =>
  (state, dispatch) => {
    if (!isText(type)) return false;
    const { tr } = state;
    for (const found of chosenBlocks(state)) if (isFlat(found.node) && typeOfBlock(found.node) !== type) become(tr, found, type);
    dispatch?.(tr);
    return tr.docChanged;
  };

/** Puts a block where the caret is: an empty line or a text becomes it, any other block gets it below. */
export function insertBlock(tr: Transaction, type: string): Transaction {
  const current = currentBlock(tr);
  const { node, pos, index } = current;
  if (isFlat(node) && isText(type)) return become(tr, current, type);
  const block = readBlock(newBlock(type, {}, { depth: depthOf(node) }));
  const takesPlace = isFlat(node) && !node.content.size;
  if (takesPlace) tr.replaceWith(pos, pos + node.nodeSize, block);
  else tr.insert(pos + node.nodeSize, block);
  const at = takesPlace ? index : index + 1;
  if (!(selectionIn(tr.doc, at) instanceof BlockSelection)) return tr.setSelection(selectionIn(tr.doc, at));
  // whoever put in a picture or a line writes on below it
  if (kindOf(type)!.isComplete) return insertParagraphBelow(tr, at);
  if (at === tr.doc.childCount - 1) tr.insert(tr.doc.content.size, newParagraph());
  return tr.setSelection(selectionIn(tr.doc, at));
}

/** What is written while a picture is selected begins a line below it: only deleting takes it away. */
export function leavePicture(tr: Transaction): boolean {
  const chosen = selectedBlocks(tr);
  const isPicture = !!chosen && chosen.from === chosen.to && tr.doc.child(chosen.from).isLeaf;
  if (isPicture) insertParagraphBelow(tr, chosen.from);
  return isPicture;
}

/**
 * Deletes what is selected. Cells and lines of an accordion that are only partly covered are emptied: nothing is joined
 * across them.
 */
export function deleteSelected(tr: Transaction): Transaction {
  const { $from, $to, from, to } = tr.selection;
  const isWhole = tr.selection instanceof BlockSelection;
  if (isWhole || $from.sameParent($to) || (inFlatBlock($from) && inFlatBlock($to))) {
    tr.deleteSelection();
    return isWhole ? tr.setSelection(selectionAtGap(tr.doc, Math.min(from, tr.doc.content.size))) : tr;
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

export const deleteSelection: Command = (state, dispatch) => {
  if (state.selection.empty) return false;
  dispatch?.(deleteSelected(state.tr).scrollIntoView());
  return true;
};

/** Moves the chosen blocks over their neighbour, and the selection with them. */
export const moveBlocks =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    const blocks = chosenBlocks(state);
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

export const typeAt = (state: EditorState) => typeOfBlock(currentBlock(state).node);

/** Whether all that is selected carries a mark, or what is typed next will. */
export function hasMark({ selection, storedMarks, doc }: EditorState, mark: Mark): boolean {
  const type = markType(mark);
  if (selection.empty) return !!type.isInSet(storedMarks ?? selection.$from.marks());
  const { from, to } = selection;
  let isMarked: boolean | undefined;
  doc.nodesBetween(from, to, (node, pos, parent) => {
    // blanks do not count, as for the command, and neither does what takes no marks
    const hasWords = node.isText && parent!.type.allowsMarkType(type) && node.text!.slice(Math.max(from - pos, 0), to - pos).trim();
    if (hasWords) isMarked = isMarked !== false && !!type.isInSet(node.marks);
  });
  return !!isMarked;
}
