import { Plugin } from "prosemirror-state";
import { selectedBlocks } from "../core/BlockSelection.ts";
import { blockOf, nodeName } from "../core/schema.ts";
import { elementOfBlock } from "../tools/positions.ts";

/** Marks the button that opens a block's input. */
export const fillAttributes = { "data-fills": "" };

/** Plugin that activates this button when Enter is pressed on the selected empty block. */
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
