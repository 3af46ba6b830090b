import { closeHistory } from "prosemirror-history";
import { Plugin } from "prosemirror-state";
import { blockKinds } from "../blocks/index.ts";
import { insertBlock } from "./commands.ts";
import { paragraphType } from "./schema.ts";

/** Only signs: a sentence may well begin with the word "table". */
const bySigns = new Map(
  blockKinds.flatMap(({ type, shortcuts = [] }) => shortcuts.filter((sign) => !/\p{L}/u.test(sign)).map((sign) => [sign, type])),
);

/** A line that holds only the signs of a block becomes it once a blank follows. */
export const shortcuts = () =>
  new Plugin({
    props: {
      handleTextInput(view, from, to, text) {
        const { $from, empty } = view.state.selection;
        const { parent, depth } = $from;
        const type = bySigns.get(parent.textContent);
        const isDue = text === " " && empty && from === to && type && depth === 1 && parent.type === paragraphType;
        if (!isDue || $from.parentOffset < parent.content.size) return false;
        // steps of their own: whoever meant the signs takes the block back, and neither them nor what came after
        view.dispatch(view.state.tr.insertText(text));
        const { tr, selection } = view.state;
        view.dispatch(closeHistory(insertBlock(tr.delete(selection.$from.start(), selection.$from.end()), type)).scrollIntoView());
        view.dispatch(closeHistory(view.state.tr));
        return true;
      },
    },
  });
