import { Plugin } from "prosemirror-state";
import { selectedBlocks } from "../core/BlockSelection.ts";
import { blockOf, nodeName } from "../core/schema.ts";
import { elementOfBlock } from "../tools/positions.ts";

/** Attributes of the button that opens the input of an empty block, for its image or link. */
export const fillAttributes = { "data-fills": "" };

/** Plugin that clicks the button with the `fillAttributes` when Enter is pressed on the selected empty block. */
export const fillKey = (elementType: string) =>
  new Plugin({
    props: {
      handleKeyDown(view, event) {
        const selected = event.key === "Enter" && selectedBlocks(view.state);
        if (!selected || selected.from !== selected.to) return false;
        const node = view.state.doc.child(selected.from);
        if (node.type.name !== nodeName(elementType)) return false;
        const button = elementOfBlock(view, blockOf(node).id!)?.querySelector<HTMLElement>("[data-fills]");
        button?.click();
        return !!button;
      },
    },
  });
