import { Plugin } from "prosemirror-state";
import { Decoration, DecorationSet } from "prosemirror-view";

/** Browsers show what is selected only where the focus is. */
export const visibleSelection = (isHeld: () => boolean) =>
  new Plugin({
    props: {
      decorations: ({ doc, selection: { from, to } }) =>
        isHeld() ? DecorationSet.create(doc, [Decoration.inline(from, to, { class: "bg-ring" })]) : null,
    },
  });
