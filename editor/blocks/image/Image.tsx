/*
 * Renders nothing while the block is editable or has no source; otherwise one `sizeOf` result
 * sizes both the frame and the picture, so that they agree.
 */
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { ElementComponentProps } from "../kind.ts";
import { ImageView } from "./ImageView.tsx";

/** Image for readers. In the editor, `ImageEditing` renders it instead. */
export function Image({ element: { props }, block, isEditable }: ElementComponentProps) {
  if (isEditable || !props?.src) return null;
  const size = sizeOf(props);
  return (
    <MediaFrame size={size} align={block.align}>
      <ImageView props={props} size={size} />
    </MediaFrame>
  );
}
