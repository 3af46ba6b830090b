import type { Properties } from "#common/document/types.ts";
import { isSame } from "#core/lib/same.ts";
import { findBlock } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { mediaCommands } from "../../media/commands.ts";
import { resizeTo, type Size } from "../../media/sizes.ts";
import { maxImageSize } from "./exchange.ts";
import { emptyFrameSize } from "./index.ts";

export const { build: buildImageElements, insert: insertImage, remove: deleteImage, update: updateImage } = mediaCommands("Image");

/** Returns the size of an image's frame. Until the user resizes it, it has the aspect ratio of the image. */
export const sizesFor = (props: Properties = {}, imageSize?: Size) =>
  imageSize && isSame(props.sizes, emptyFrameSize) ? resizeTo(imageSize.width, imageSize, maxImageSize) : props.sizes;

type ImageChange = { src: string; size?: Size; isUndoStep: boolean };

/** Sets the image of a block. Returns whether the block exists. */
export function setImage({ view }: Editor, blockId: string, { src, size, isUndoStep }: ImageChange) {
  const found = findBlock(view.state.doc, blockId);
  if (!found) return false;
  const { props } = found.node.attrs;
  const tr = view.state.tr.setNodeAttribute(found.pos, "props", { ...props, src, sizes: sizesFor(props, size) });
  view.dispatch(tr.setMeta("addToHistory", isUndoStep));
  return true;
}
