/*
 * Marks the lone empty paragraph of a document with a `data-placeholder` attribute through a
 * decoration, so the text is recomputed with the view and never enters the document.
 */
import { Plugin } from "prosemirror-state";
import { Decoration, DecorationSet } from "prosemirror-view";
import { paragraphType } from "./schema.ts";

/** Plugin that shows a placeholder in an empty document. */
export const placeholder = (text: () => string) =>
  new Plugin({
    props: {
      decorations({ doc }) {
        const only = doc.firstChild!;
        const isEmpty = doc.childCount === 1 && only.type === paragraphType && !only.content.size;
        return isEmpty ? DecorationSet.create(doc, [Decoration.node(0, only.nodeSize, { "data-placeholder": text() })]) : null;
      },
    },
  });
