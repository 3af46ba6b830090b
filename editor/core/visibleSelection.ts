import { Plugin } from "prosemirror-state";
import { Decoration, DecorationSet } from "prosemirror-view";

/** Plugin that displays the selection while the focus is elsewhere, which browsers do not. */
export const visibleSelection = (isShown: () => boolean) =>
  new Plugin({
    props: {
      decorations: ({ doc, selection: { from, to } }) =>
        isShown() ? DecorationSet.create(doc, [Decoration.inline(from, to, { class: "bg-ring" })]) : null,
    },
  });
