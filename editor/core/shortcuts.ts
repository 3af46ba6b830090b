import { closeHistory } from "prosemirror-history";
import { Plugin } from "prosemirror-state";
import { blockKinds } from "../blocks/index.ts";
import { insertBlock } from "./commands.ts";
import { paragraphType } from "./schema.ts";

/** Only symbols, because a sentence can start with a word such as "table". */
const bySigns = new Map(
  blockKinds.flatMap(({ type, shortcuts = [] }) => shortcuts.filter((sign) => !/\p{L}/u.test(sign)).map((sign) => [sign, type])),
);

/** Plugin that converts a line with a block's symbols when a space is typed. */
export const shortcuts = () =>
  new Plugin({
    props: {
      handleTextInput(view, from, to, text) {
        const { $from, empty } = view.state.selection;
        const { parent, depth } = $from;
        const type = bySigns.get(parent.textContent);
        const isDue = text === " " && empty && from === to && type && depth === 1 && parent.type === paragraphType;
        if (!isDue || $from.parentOffset < parent.content.size) return false;
        // Separate undo steps, so that undo restores the symbols.
        view.dispatch(view.state.tr.insertText(text));
        const { tr, selection } = view.state;
        view.dispatch(closeHistory(insertBlock(tr.delete(selection.$from.start(), selection.$from.end()), type)).scrollIntoView());
        view.dispatch(closeHistory(view.state.tr));
        return true;
      },
    },
  });
