import { Selection, TextSelection, type Command, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { currentBlock, deleteBlock, insertBlock, type InsertOptions } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { blockOf, elementType, nodeName, schema } from "../../core/schema.ts";
import { elementAround, type FoundElement } from "../elements.ts";
import { newBlock } from "../newBlock.ts";
import { buildAccordionElements, heading, item, type AccordionOptions } from "./items.ts";

/** @public */
export const insertAccordion = ({ view }: Editor, { at, focus, ...options }: AccordionOptions & InsertOptions = {}) =>
  insertBlock(view, newBlock("Accordion", buildAccordionElements(options)), { at, focus });

export const deleteAccordion = ({ view }: Editor, blockId: string) => deleteBlock(view, blockId);

/** Inserts an open item below another one, with the cursor in its heading. */
export function addItem(tr: Transaction, { node, pos }: FoundElement): Transaction {
  const below = pos + node.nodeSize;
  tr.insert(below, schema.nodes[nodeName(item)]!.createAndFill({ props: { isExpanded: true } })!);
  // After the opening tokens of the item and its heading.
  const startOfHeading = below + 2;
  return tr.setSelection(TextSelection.create(tr.doc, startOfHeading)).scrollIntoView();
}

/** Deletes an item. If it is the only one, the block is deleted. */
export function deleteItem(view: EditorView, blockId: string, { node, pos, index, parent }: FoundElement) {
  if (parent.childCount === 1) return deleteBlock(view, blockId);
  const tr = view.state.tr.delete(pos, pos + node.nodeSize);
  const isFirstItem = index === 0;
  // The cursor moves to the previous item, or to the next one if there is none.
  view.dispatch(tr.setSelection(Selection.near(tr.doc.resolve(pos), isFirstItem ? 1 : -1)).scrollIntoView());
}

/** Enter in a heading toggles the item; Enter in the content adds an item. */
export const enter: Command = ({ selection: { $from }, tr }, dispatch) => {
  const found = elementAround($from, item);
  if (!found) return false;
  const { node, pos } = found;
  const { props } = node.attrs;
  if (elementType($from.parent) === heading) tr.setNodeAttribute(pos, "props", { ...props, isExpanded: props?.isExpanded !== true });
  else addItem(tr, found);
  dispatch?.(tr);
  return true;
};

/** Backspace in an empty heading deletes the item. */
export const deleteEmpty: Command = (state, _dispatch, view) => {
  const { $from, empty } = state.selection;
  const found = elementAround($from, item);
  const isInEmptyHeading = empty && !$from.parent.content.size && elementType($from.parent) === heading;
  if (!found || !view || !isInEmptyHeading) return false;
  deleteItem(view, blockOf(currentBlock(state).node).id!, found);
  return true;
};

export const selectLine: Command = ({ selection: { $anchor }, tr }, dispatch) => {
  if (!elementAround($anchor, item)) return false;
  dispatch?.(tr.setSelection(TextSelection.create(tr.doc, $anchor.start(), $anchor.end())));
  return true;
};
