import type { Node } from "prosemirror-model";
import { Selection, type EditorState, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import type { Align, Block, Properties } from "#common/document/types.ts";
import type { Changes } from "../blocks/kind.ts";
import { BlockSelection } from "./BlockSelection.ts";
import { newParagraph, readBlock } from "./codec.ts";
import { blockOf, paragraphType } from "./schema.ts";

export type FoundBlock = { node: Node; pos: number; index: number };

/** A block by its id: places change while a menu is open or a reply is on its way. */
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

/** The block in which the selection ends. */
export const currentBlock = ({ doc, selection: { $head, head, anchor } }: Pick<EditorState, "doc" | "selection">): FoundBlock =>
  blockAt(doc, Math.min(Math.max($head.index(0) - ($head.depth === 0 && head > anchor ? 1 : 0), 0), doc.childCount - 1));

function findElement({ node, pos }: FoundBlock, id: string): { node: Node; pos: number } | undefined {
  if (node.attrs.id === id) return { node, pos };
  let found: { node: Node; pos: number } | undefined;
  node.descendants((child, offset) => {
    if (!found && !child.isText && child.attrs.id === id) found = { node: child, pos: pos + 1 + offset };
    return !found && !child.inlineContent;
  });
  return found;
}

/** Quiet changes join the document without an undo step, and reach the form with the next edit. */
export const quiet = "quiet";

/** Merges props into an element of a block. A block that is gone by now is left alone. */
export function setProps(view: EditorView, blockId: string, elementId: string, props: Properties, how: { quiet?: boolean } = {}) {
  const block = findBlock(view.state.doc, blockId);
  const element = block && findElement(block, elementId);
  if (!element) return;
  const tr = view.state.tr.setNodeAttribute(element.pos, "props", { ...element.node.attrs.props, ...props });
  view.dispatch(how.quiet ? tr.setMeta("addToHistory", false).setMeta(quiet, true) : tr);
}

export function setMeta(view: EditorView, blockId: string, meta: { align?: Align; depth?: number }) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return;
  const block = blockOf(found.node);
  view.dispatch(view.state.tr.setNodeAttribute(found.pos, "block", { ...block, meta: { ...block.meta, ...meta } }));
}

export const changesOf = (view: EditorView, blockId: string): Changes => ({
  setProps: (elementId, props, how) => setProps(view, blockId, elementId, props, how),
  setAlign: (align) => setMeta(view, blockId, { align }),
});

export type InsertOptions = {
  /** The index of the new block; after the current block unless said otherwise. */
  at?: number;
  /** Puts the caret into it. */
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

/** The start of a block's text or, where it has none, the whole block. */
export function selectionIn(doc: Node, index: number): Selection {
  const { node, pos } = blockAt(doc, index);
  const found = node.isLeaf ? null : Selection.findFrom(doc.resolve(pos), 1, true);
  return found && found.from < pos + node.nodeSize ? found : BlockSelection.between(doc, index, index);
}

/** Where one writes on between two blocks: in the text above or, below a picture, in the one that follows. */
export function selectionAtGap(doc: Node, pos: number): Selection {
  const $pos = doc.resolve(pos);
  const { nodeBefore: above, nodeAfter: below } = $pos;
  return Selection.near($pos, !above || (above.isLeaf && below?.isTextblock) ? 1 : -1);
}

/** Puts the caret into an empty line below a block, which is made if there is none. */
export function insertParagraphBelow(tr: Transaction, index: number): Transaction {
  const { node, pos } = blockAt(tr.doc, index);
  const below = tr.doc.maybeChild(index + 1);
  if (below?.type !== paragraphType || below.content.size) tr.insert(pos + node.nodeSize, newParagraph());
  return tr.setSelection(selectionIn(tr.doc, index + 1)).scrollIntoView();
}

/** Leaves a picture or a player that was just filled: what is typed next stands below it. */
export function moveCursorBelow(view: EditorView, id: string) {
  const { doc, tr } = view.state;
  const found = findBlock(doc, id);
  if (found) view.dispatch(tr.setSelection(selectionAtGap(doc, found.pos + found.node.nodeSize)).scrollIntoView());
}

/** Puts the selection into a block, unless it is there already: what is pressed next on the keyboard concerns this block. */
export function makeCurrent(view: EditorView, id: string) {
  const { state } = view;
  const found = findBlock(state.doc, id);
  if (found && currentBlock(state).index !== found.index) view.dispatch(state.tr.setSelection(selectionIn(state.doc, found.index)));
}

/** Takes a block away; a document always keeps a line to write in. */
export function deleteBlock(view: EditorView, id: string) {
  const found = findBlock(view.state.doc, id);
  if (!found) return;
  const { tr } = view.state;
  const end = found.pos + found.node.nodeSize;
  if (view.state.doc.childCount === 1) tr.replaceWith(found.pos, end, newParagraph());
  else tr.delete(found.pos, end);
  view.dispatch(tr.setSelection(selectionAtGap(tr.doc, found.pos)));
}
