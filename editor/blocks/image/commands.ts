import { findBlock } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { mediaCommands } from "../../media/commands.ts";

export const { build: buildImageElements, insert: insertImage, remove: deleteImage, update: updateImage } = mediaCommands("Image");

/** Fills a block and tells whether it is still there. A picture that came with its block is no step of its own. */
export function setPicture({ view }: Editor, blockId: string, src: string, isStep: boolean) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return false;
  const tr = view.state.tr.setNodeAttribute(found.pos, "props", { ...found.node.attrs.props, src });
  view.dispatch(tr.setMeta("addToHistory", isStep));
  return true;
}
