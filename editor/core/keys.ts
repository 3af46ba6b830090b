import { chainCommands } from "prosemirror-commands";
import { redo, undo } from "prosemirror-history";
import { keydownHandler } from "prosemirror-keymap";
import { Plugin, type Command } from "prosemirror-state";
import { enterBlock, leaveBlocks, selectBlock, selectMore, stepBlocks, stepToBlock } from "./blockKeys.ts";
import { deleteSelected, deleteSelection, indent, moveBlocks, toggle } from "./commands.ts";
import { divide, joinAbove, joinBelow, lineBreak } from "./writingKeys.ts";

/** Keeps the browser from doing what no command wanted to. */
const nothing: Command = () => true;

const backwards = chainCommands(deleteSelection, joinAbove);
const forwards = chainCommands(deleteSelection, joinBelow);

const commands: Record<string, Command> = {
  Enter: chainCommands(enterBlock, divide),
  "Shift-Enter": lineBreak,
  Backspace: backwards,
  "Mod-Backspace": backwards,
  "Alt-Backspace": backwards,
  "Shift-Backspace": backwards,
  Delete: forwards,
  "Mod-Delete": forwards,
  "Alt-Delete": forwards,
  Tab: indent(1),
  "Shift-Tab": indent(-1),
  ArrowUp: chainCommands(stepBlocks(-1, false), stepToBlock(-1, "up")),
  ArrowDown: chainCommands(stepBlocks(1, false), stepToBlock(1, "down")),
  ArrowLeft: chainCommands(leaveBlocks(-1), stepToBlock(-1, "left")),
  ArrowRight: chainCommands(leaveBlocks(1), stepToBlock(1, "right")),
  "Shift-ArrowUp": stepBlocks(-1, true),
  "Shift-ArrowDown": stepBlocks(1, true),
  "Alt-Shift-ArrowUp": moveBlocks(-1),
  "Alt-Shift-ArrowDown": moveBlocks(1),
  "Mod-a": selectMore,
  "Mod-z": chainCommands(undo, nothing),
  "Mod-y": chainCommands(redo, nothing),
  "Mod-Shift-z": chainCommands(redo, nothing),
  "Mod-b": toggle("bold"),
  "Mod-i": toggle("italic"),
  "Mod-u": toggle("underline"),
  "Mod-Shift-x": toggle("strike"),
  "Mod-e": toggle("code"),
};

/** The keys of the editor. Blocks are asked before it. */
export function keys() {
  const press = keydownHandler(commands);
  // Tab belongs to the text; after Escape it leads on through the page
  let isLeaving = false;
  return new Plugin({
    props: {
      handleKeyDown(view, event) {
        const { key } = event;
        if (key === "Tab" && isLeaving) return false;
        if (key !== "Shift") isLeaving = key === "Escape";
        return key === "Escape" ? selectBlock(view.state, view.dispatch, view) : press(view, event);
      },
      handleTextInput(view, from, to, text) {
        const { selection, tr } = view.state;
        // only texts of several parts are special: the rest is the core's own
        if (selection.$from.sameParent(selection.$to) || from !== selection.from || to !== selection.to) return false;
        view.dispatch(deleteSelected(tr).insertText(text).scrollIntoView());
        return true;
      },
      handleDOMEvents: {
        // what is being composed begins in an empty place, as typed signs do
        compositionstart(view) {
          const { selection, tr } = view.state;
          if (!selection.$from.sameParent(selection.$to)) view.dispatch(deleteSelected(tr));
          return false;
        },
        focus: () => void (isLeaving = false),
      },
    },
  });
}
