import { Selection, TextSelection, type Command, type EditorState } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { blockAt, currentBlock } from "./blocks.ts";
import { BlockSelection } from "./BlockSelection.ts";
import { newParagraph, typeOfBlock } from "./codec.ts";
import { deleteSelected, depthOf, indent, isInTextBlock, isTextBlock, convertTo } from "./commands.ts";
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
  dispatch?.(deleteSelected(state.tr).insertText("\n").scrollIntoView());
  return true;
};

/** Enter in a code block adds a line break. After an empty line at the end, it leaves the block instead. */
const breakCode: Command = (state, dispatch, view) => {
  const caret = caretOf(state);
  const text = caret?.parent.textContent ?? "";
  if (!caret || caret.parentOffset < text.length || !text.endsWith("\n")) return lineBreak(state, dispatch, view);
  const after = caret.after();
  const tr = state.tr.insert(after, newParagraph()).delete(caret.pos - 1, caret.pos);
  dispatch?.(tr.setSelection(TextSelection.create(tr.doc, after)).scrollIntoView());
  return true;
};

/** Enter adds a block below. Lists continue; headings and quotes are followed by a paragraph. */
export const splitBlock: Command = (state, dispatch, view) => {
  const { $from } = state.selection;
  // Blocks with nested elements handle Enter themselves.
  if (!isInTextBlock($from)) return true;
  if ($from.parent.type.spec.code) return breakCode(state, dispatch, view);
  const { parent } = $from;
  const type = typeOfBlock(parent);
  if (!parent.content.size && state.selection.empty && type !== "Paragraph") return simplifyBlock(state, dispatch, view);

  const tr = deleteSelected(state.tr);
  const $caret = tr.selection.$from;
  const block = blockOf(parent);
  const continuesList = listTypes.has(type);
  const newElement = newBlock(continuesList ? type : "Paragraph").value[0]!;
  const attrs = { id: newId(), props: newElement.props ?? null, more: null, block: { id: newId(), meta: block.meta } };
  const newType = continuesList ? parent.type : paragraphType;
  // Inserts the new line above, so that the text keeps its id and links to it remain valid.
  if (!$caret.parentOffset && $caret.parent.content.size) tr.insert($caret.before(), newType.create(attrs));
  else tr.split($caret.pos, 1, [{ type: $caret.parentOffset < $caret.parent.content.size ? parent.type : newType, attrs }]);
  dispatch?.(tr.scrollIntoView());
  return true;
};

/** Backspace at the start of a text simplifies its block, merges it with the text above, or selects an image above. */
export const joinAbove: Command = (state, dispatch, view) => {
  const caret = caretOf(state);
  if (!caret || caret.parentOffset) return false;
  if (!isInTextBlock(caret) || simplifyBlock(state, dispatch, view)) return true;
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
