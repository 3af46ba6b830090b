import type { Node } from "prosemirror-model";
import { Selection, type EditorState, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import type { Align, Block, Properties } from "#common/document/types.ts";
import type { Changes } from "../blocks/kind.ts";
import { BlockSelection } from "./BlockSelection.ts";
import { newParagraph, readBlock } from "./codec.ts";
import { blockOf, paragraphType } from "./schema.ts";

export type FoundBlock = { node: Node; pos: number; index: number };

/** Finds a block by id, because positions can change while a menu is open or a request is pending. */
export function findBlock(doc: Node, id: string): FoundBlock | undefined {
  let pos = 0;
  for (const [index, node] of doc.children.entries()) {
    if (blockOf(node).id === id) return { node, pos, index };
    pos += node.nodeSize;
  }
  return undefined;
}

export const blockAt = (doc: Node, index: number): FoundBlock => ({
  node: doc.child(index),
  pos: doc.children.slice(0, index).reduce((size, node) => size + node.nodeSize, 0),
  index,
});

/** Returns the block that contains the end of the selection. */
export function currentBlock({ doc, selection: { $head, head, anchor } }: Pick<EditorState, "doc" | "selection">): FoundBlock {
  // The end of a block selection is a position between blocks: after the last one, if the selection was made downwards.
  const isAfterBlock = $head.depth === 0 && head > anchor;
  const index = isAfterBlock ? $head.index(0) - 1 : $head.index(0);
  return blockAt(doc, Math.min(Math.max(index, 0), doc.childCount - 1));
}

function findElement({ node, pos }: FoundBlock, id: string): { node: Node; pos: number } | undefined {
  if (node.attrs.id === id) return { node, pos };
  let found: { node: Node; pos: number } | undefined;
  node.descendants((child, offset) => {
    if (!found && !child.isText && child.attrs.id === id) found = { node: child, pos: pos + 1 + offset };
    return !found && !child.inlineContent;
  });
  return found;
}

/** Metadata of changes without an undo step. The form receives them with the next edit. */
export const quiet = "quiet";

/** Merges props into an element. Does nothing if the block was deleted. */
export function setProps(view: EditorView, blockId: string, elementId: string, props: Properties, options: { quiet?: boolean } = {}) {
  const block = findBlock(view.state.doc, blockId);
  const element = block && findElement(block, elementId);
  if (!element) return;
  const tr = view.state.tr.setNodeAttribute(element.pos, "props", { ...element.node.attrs.props, ...props });
  view.dispatch(options.quiet ? tr.setMeta("addToHistory", false).setMeta(quiet, true) : tr);
}

export function setMeta(view: EditorView, blockId: string, meta: { align?: Align; depth?: number }) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return;
  const block = blockOf(found.node);
  view.dispatch(view.state.tr.setNodeAttribute(found.pos, "block", { ...block, meta: { ...block.meta, ...meta } }));
}

export const changesOf = (view: EditorView, blockId: string): Changes => ({
  setProps: (elementId, props, options) => setProps(view, blockId, elementId, props, options),
  setAlign: (align) => setMeta(view, blockId, { align }),
});

export type InsertOptions = {
  /** Index of the new block. Defaults to the position after the current one. */
  at?: number;
  /** Whether the cursor moves into the new block. */
  focus?: boolean;
};

export function insertBlock(view: EditorView, block: Block, { at, focus }: InsertOptions = {}) {
  const { state } = view;
  const index = Math.min(at ?? currentBlock(state).index + 1, state.doc.childCount);
  const pos = index === state.doc.childCount ? state.doc.content.size : blockAt(state.doc, index).pos;
  const tr = state.tr.insert(pos, readBlock(block));
  if (focus) tr.setSelection(selectionIn(tr.doc, index)).scrollIntoView();
  view.dispatch(tr);
  if (focus) view.focus();
}

/** Returns the start of a block's text, or a selection of the block if it has none. */
export function selectionIn(doc: Node, index: number): Selection {
  const { node, pos } = blockAt(doc, index);
  const found = node.isLeaf ? null : Selection.findFrom(doc.resolve(pos), 1, true);
  return found && found.from < pos + node.nodeSize ? found : BlockSelection.between(doc, index, index);
}

/** Returns the cursor position for a gap between blocks: in the text above, or in the next one below an image. */
export function selectionAtGap(doc: Node, pos: number): Selection {
  const $pos = doc.resolve(pos);
  const { nodeBefore: above, nodeAfter: below } = $pos;
  const isBelow = !above || (above.isLeaf && below?.isTextblock);
  return Selection.near($pos, isBelow ? 1 : -1);
}

/** Places the cursor in the empty line below a block, and adds the line if there is none. */
export function insertParagraphBelow(tr: Transaction, index: number): Transaction {
  const { node, pos } = blockAt(tr.doc, index);
  const below = tr.doc.maybeChild(index + 1);
  if (below?.type !== paragraphType || below.content.size) tr.insert(pos + node.nodeSize, newParagraph());
  return tr.setSelection(selectionIn(tr.doc, index + 1)).scrollIntoView();
}

/** Moves the cursor below a media block that was just filled. */
export function moveCursorBelow(view: EditorView, id: string) {
  const { doc, tr } = view.state;
  const found = findBlock(doc, id);
  if (found) view.dispatch(tr.setSelection(selectionAtGap(doc, found.pos + found.node.nodeSize)).scrollIntoView());
}

/** Selects a block unless it already contains the selection, so that keyboard commands apply to it. */
export function ensureSelected(view: EditorView, id: string) {
  const { state } = view;
  const found = findBlock(state.doc, id);
  if (found && currentBlock(state).index !== found.index) view.dispatch(state.tr.setSelection(selectionIn(state.doc, found.index)));
}

/** Deletes a block. A document always contains at least one line. */
export function deleteBlock(view: EditorView, id: string) {
  const found = findBlock(view.state.doc, id);
  if (!found) return;
  const { tr } = view.state;
  const end = found.pos + found.node.nodeSize;
  if (view.state.doc.childCount === 1) tr.replaceWith(found.pos, end, newParagraph());
  else tr.delete(found.pos, end);
  view.dispatch(tr.setSelection(selectionAtGap(tr.doc, found.pos)));
}
