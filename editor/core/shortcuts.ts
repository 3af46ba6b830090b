import { closeHistory } from "prosemirror-history";
import { Plugin } from "prosemirror-state";
import { blockKinds } from "../blocks/index.ts";
import { insertBlockOfType } from "./commands.ts";
import { paragraphType } from "./schema.ts";

/** Block types by shortcuts such as "##". Excludes words such as "table", because a sentence can start with them. */
const typesBySymbols = new Map(
  blockKinds.flatMap(({ type, shortcuts = [] }) =>
    shortcuts.filter((shortcut) => !/\p{L}/u.test(shortcut)).map((symbols) => [symbols, type]),
  ),
);

/** Plugin that converts a line with a block's symbols when a space is typed. */
export const shortcuts = () =>
  new Plugin({
    props: {
      handleTextInput(view, from, to, text) {
        const { $from, empty } = view.state.selection;
        const { parent, depth } = $from;
        const type = typesBySymbols.get(parent.textContent);
        const isInParagraph = depth === 1 && parent.type === paragraphType;
        const isAtEnd = empty && from === to && $from.parentOffset === parent.content.size;
        if (text !== " " || !type || !isInParagraph || !isAtEnd) return false;
        // Separate undo steps, so that undo restores the symbols.
        view.dispatch(view.state.tr.insertText(text));
        const { tr, selection } = view.state;
        view.dispatch(closeHistory(insertBlockOfType(tr.delete(selection.$from.start(), selection.$from.end()), type)).scrollIntoView());
        view.dispatch(closeHistory(view.state.tr));
        return true;
      },
    },
  });
