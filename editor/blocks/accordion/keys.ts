import { keydownHandler } from "prosemirror-keymap";
import { Plugin, Selection, TextSelection } from "prosemirror-state";
import { Decoration, DecorationSet } from "prosemirror-view";
import { elementType } from "../../core/schema.ts";
import { elementAround } from "../elements.ts";
import { deleteEmpty, enter, selectLine } from "./commands.ts";
import { content, item } from "./items.ts";

export const accordionKeys = () =>
  new Plugin({
    props: {
      handleKeyDown: keydownHandler({ Enter: enter, Backspace: deleteEmpty, "Mod-a": selectLine }),
      // On touch devices, the item with the cursor shows its buttons.
      decorations({ doc, selection }) {
        const found = elementAround(selection.$head, item);
        return found
          ? DecorationSet.create(doc, [Decoration.node(found.pos, found.pos + found.node.nodeSize, { "data-current": "" })])
          : null;
      },
    },
    /** Moves the cursor out of collapsed content: from the heading to below the item, and from elsewhere into the heading. */
    appendTransaction(_transactions, before, { doc, selection: { $head, empty }, tr }) {
      const found = elementAround($head, item);
      const isCollapsed = found?.node.attrs.props?.isExpanded !== true;
      if (!found || !isCollapsed || !empty || elementType($head.parent) !== content) return null;
      const endOfHeading = found.pos + found.node.firstChild!.nodeSize;
      const cameFromHeading = before.doc === doc && before.selection.head === endOfHeading;
      const belowItem = Selection.findFrom(doc.resolve(found.pos + found.node.nodeSize), 1);
      return tr.setSelection((cameFromHeading && belowItem) || TextSelection.create(doc, endOfHeading));
    },
  });
