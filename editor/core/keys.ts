import { chainCommands } from "prosemirror-commands";
import { redo, undo } from "prosemirror-history";
import { keydownHandler } from "prosemirror-keymap";
import { Plugin, TextSelection, type Command } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import {
  enterBlock,
  leaveBlocks,
  leaveToDocumentEdge,
  selectCurrentBlock,
  selectMore,
  moveBlockSelection,
  selectAdjacentBlock,
} from "./blockKeys.ts";
import { selectedBlocks } from "./BlockSelection.ts";
import { newParagraph } from "./codec.ts";
import { deleteSelection, deleteSelectionCommand, indent, leaveSelectedMedia, moveBlocks, toggle } from "./commands.ts";
import { leaveHiddenInsertMenu } from "./inserting.ts";
import { splitBlock, joinAbove, joinBelow, lineBreak } from "./writingKeys.ts";

/** Prevents the browser's default action. */
const preventDefault: Command = () => true;

const deleteBackwards = chainCommands(deleteSelectionCommand, joinAbove);
const deleteForwards = chainCommands(deleteSelectionCommand, joinBelow);
const leaveText = chainCommands(leaveHiddenInsertMenu, selectCurrentBlock);

const commands: Record<string, Command> = {
  Enter: chainCommands(enterBlock, splitBlock),
  "Shift-Enter": lineBreak,
  Backspace: deleteBackwards,
  "Mod-Backspace": deleteBackwards,
  "Alt-Backspace": deleteBackwards,
  "Shift-Backspace": deleteBackwards,
  Delete: deleteForwards,
  "Mod-Delete": deleteForwards,
  "Alt-Delete": deleteForwards,
  Tab: indent(1),
  "Shift-Tab": indent(-1),
  ArrowUp: chainCommands(moveBlockSelection(-1), selectAdjacentBlock(-1, "up")),
  ArrowDown: chainCommands(moveBlockSelection(1), selectAdjacentBlock(1, "down")),
  ArrowLeft: chainCommands(leaveBlocks(-1), selectAdjacentBlock(-1, "left")),
  "Ctrl-Home": leaveToDocumentEdge(-1),
  "Ctrl-End": leaveToDocumentEdge(1),
  ArrowRight: chainCommands(leaveBlocks(1), selectAdjacentBlock(1, "right")),
  "Shift-ArrowUp": moveBlockSelection(-1, { extend: true }),
  "Shift-ArrowDown": moveBlockSelection(1, { extend: true }),
  "Alt-Shift-ArrowUp": moveBlocks(-1),
  "Alt-Shift-ArrowDown": moveBlocks(1),
  "Mod-a": selectMore,
  "Mod-z": chainCommands(undo, preventDefault),
  "Mod-y": chainCommands(redo, preventDefault),
  "Mod-Shift-z": chainCommands(redo, preventDefault),
  "Mod-b": toggle("bold"),
  "Mod-i": toggle("italic"),
  "Mod-u": toggle("underline"),
  "Mod-Shift-x": toggle("strike"),
  "Mod-e": toggle("code"),
};

/**
 * Handles text changes without key events, from phones, dictation and browser menus. If they affect several texts, they run the same
 * commands as keys, because browsers would merge the texts.
 */
function handleBeforeInput(view: EditorView, event: InputEvent): boolean {
  const { selection, tr } = view.state;
  const { $from, $to, empty, from, to } = selection;
  const { inputType, data, cancelable } = event;
  if (!cancelable) return false;
  const isWithinText = $from.sameParent($to) && $from.parent.isTextblock;

  if (inputType.startsWith("delete")) {
    const isForward = inputType.endsWith("Forward");
    // Deleting at the edge of a text also affects the neighbouring one.
    const isAtEdge = empty && $from.parentOffset === (isForward ? $from.parent.content.size : 0);
    if (isWithinText && !isAtEdge) return false;
    const key = new KeyboardEvent("keydown", { key: isForward ? "Delete" : "Backspace" });
    if (!view.someProp("handleKeyDown", (handle) => handle(view, key))) return false;
  } else if (inputType === "insertText" && data && !isWithinText) {
    const insert = () => tr.insertText(data).scrollIntoView();
    if (!view.someProp("handleTextInput", (type) => type(view, from, to, data, insert))) view.dispatch(insert());
  } else return false;
  event.preventDefault();
  return true;
}

/** Plugin with the keyboard commands of the editor. The plugins of single blocks, such as tables, handle keys first. */
export function keys() {
  const handleKey = keydownHandler(commands);
  // Tab indents text; after Escape, it moves the focus.
  let tabMovesFocus = false;
  return new Plugin({
    props: {
      handleKeyDown(view, event) {
        const { key } = event;
        const { tr } = view.state;
        if (key === "Tab" && tabMovesFocus) return false;
        if (key !== "Shift") tabMovesFocus = key === "Escape";
        // "Process" is the key of an input method, whose composition needs a line to start in.
        if (key === "Process" && leaveSelectedMedia(tr)) view.dispatch(tr);
        return key === "Escape" ? leaveText(view.state, view.dispatch, view) : handleKey(view, event);
      },
      handleTextInput(view, from, to, text) {
        const { selection, tr } = view.state;
        if (leaveSelectedMedia(tr)) {
          view.dispatch(tr.insertText(text));
          return true;
        }
        // ProseMirror handles changes within a single text.
        if (selection.$from.sameParent(selection.$to) || from !== selection.from || to !== selection.to) return false;
        view.dispatch(deleteSelection(tr).insertText(text).scrollIntoView());
        return true;
      },
      handleDOMEvents: {
        // Deletes the selection first, because otherwise the first character would appear twice.
        compositionstart(view) {
          const { selection, tr } = view.state;
          const { $from, $to, from, to, empty } = selection;
          if (empty) return false;
          if (selectedBlocks(view.state)) {
            if (!leaveSelectedMedia(tr)) tr.replaceWith(from, to, newParagraph()).setSelection(TextSelection.create(tr.doc, from + 1));
          } else {
            const marks = $from.marksAcross($to);
            deleteSelection(tr);
            if (marks) tr.ensureMarks(marks);
          }
          view.dispatch(tr);
          return false;
        },
        beforeinput: handleBeforeInput,
        focus: () => void (tabMovesFocus = false),
      },
    },
  });
}
