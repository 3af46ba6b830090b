import { Selection, TextSelection, type Command, type EditorState } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { blockAt, currentBlock } from "./blocks.ts";
import { BlockSelection } from "./BlockSelection.ts";
import { newParagraph, typeOfBlock } from "./codec.ts";
import { deleteSelection, depthOf, indent, isInTextBlock, isTextBlock, convertTo } from "./commands.ts";
import { blockOf, paragraphType } from "./schema.ts";

const listTypes = new Set(["NumberedList", "BulletedList", "TodoList"]);

const caretOf = ({ selection }: EditorState) => (selection instanceof TextSelection && selection.empty ? selection.$from : undefined);

/** Removes one level of a line's indentation; without indentation, converts the line to a paragraph. */
const simplifyBlock: Command = (state, dispatch, view) => {
  const { node } = currentBlock(state);
  if (depthOf(node)) return indent(-1)(state, dispatch, view);
  return node.type !== paragraphType && convertTo("Paragraph")(state, dispatch, view);
};

export const lineBreak: Command = (state, dispatch) => {
  if (!state.selection.$from.parent.isTextblock) return false;
  dispatch?.(deleteSelection(state.tr).insertText("\n").scrollIntoView());
  return true;
};

/** Enter in a code block adds a line break. After an empty line at the end, it leaves the block instead. */
const breakCode: Command = (state, dispatch, view) => {
  const caret = caretOf(state);
  const text = caret?.parent.textContent ?? "";
  const isInEmptyLastLine = !!caret && caret.parentOffset === text.length && text.endsWith("\n");
  if (!isInEmptyLastLine) return lineBreak(state, dispatch, view);
  const after = caret.after();
  const tr = state.tr.insert(after, newParagraph()).delete(caret.pos - 1, caret.pos);
  // The deletion has moved the new paragraph up by one position, so `after` is now inside it.
  dispatch?.(tr.setSelection(TextSelection.create(tr.doc, after)).scrollIntoView());
  return true;
};

/** Enter in a text adds a new line below it, or above it at its start. A split in the middle creates two blocks of the same type. */
export const splitBlock: Command = (state, dispatch, view) => {
  const { $from } = state.selection;
  // Blocks with nested elements handle Enter themselves.
  if (!isInTextBlock($from)) return true;
  if ($from.parent.type.spec.code) return breakCode(state, dispatch, view);
  const { parent } = $from;
  const type = typeOfBlock(parent);
  // An empty list item or heading becomes less indented, or a paragraph.
  if (!parent.content.size && state.selection.empty && type !== "Paragraph") return simplifyBlock(state, dispatch, view);

  const tr = deleteSelection(state.tr);
  const $caret = tr.selection.$from;
  const block = blockOf(parent);
  // After a heading or quote, the new line is a paragraph.
  const continuesList = listTypes.has(type);
  const newElement = newBlock(continuesList ? type : "Paragraph").value[0]!;
  const attrs = { id: newId(), props: newElement.props ?? null, more: null, block: { id: newId(), meta: block.meta } };
  const newLineType = continuesList ? parent.type : paragraphType;
  const isAtEnd = $caret.parentOffset === $caret.parent.content.size;
  const isAtStart = $caret.parentOffset === 0 && !isAtEnd;
  // At the start, the new line is inserted above, so that the text keeps its id and links to it remain valid.
  if (isAtStart) tr.insert($caret.before(), newLineType.create(attrs));
  else tr.split($caret.pos, 1, [{ type: isAtEnd ? newLineType : parent.type, attrs }]);
  dispatch?.(tr.scrollIntoView());
  return true;
};

/** Backspace at the start of a text simplifies its block, merges it with the text above, or selects an image above. */
export const joinAbove: Command = (state, dispatch, view) => {
  const caret = caretOf(state);
  if (!caret || caret.parentOffset) return false;
  // Elements inside a block, such as cells, are never merged.
  if (!isInTextBlock(caret)) return true;
  if (simplifyBlock(state, dispatch, view)) return true;
  const index = caret.index(0);
  if (!index) return true;
  const above = blockAt(state.doc, index - 1);
  const { tr } = state;
  if (isTextBlock(above.node) && above.node.content.size) tr.join(caret.before());
  else if (isTextBlock(above.node)) tr.delete(above.pos, above.pos + above.node.nodeSize);
  else {
    if (!caret.parent.content.size) tr.delete(caret.before(), caret.after());
    tr.setSelection(BlockSelection.between(tr.doc, index - 1, index - 1));
  }
  dispatch?.(tr.scrollIntoView());
  return true;
};

/** Delete at the end of a text merges it with the text below, or selects an image below. */
export const joinBelow: Command = (state, dispatch) => {
  const caret = caretOf(state);
  if (!caret || caret.parentOffset < caret.parent.content.size) return false;
  const index = caret.index(0) + 1;
  if (!isInTextBlock(caret) || index === state.doc.childCount) return true;
  const below = blockAt(state.doc, index);
  const { tr } = state;
  if (isTextBlock(below.node) && caret.parent.content.size) tr.join(caret.after());
  else if (isTextBlock(below.node)) tr.delete(caret.before(), caret.after()).setSelection(Selection.near(tr.doc.resolve(caret.before())));
  else tr.setSelection(BlockSelection.between(tr.doc, index, index));
  dispatch?.(tr.scrollIntoView());
  return true;
};
