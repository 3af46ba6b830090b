/*
 * Shows a video in a frame that takes its size from the element and its alignment from the block.
 * Renders nothing while editable or without a source.
 */
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { ElementComponentProps } from "../kind.ts";
import { VideoView } from "./VideoView.tsx";

/** Video for readers. In the editor, `VideoEditing` renders it instead. */
export function Video({ element: { props }, block, isEditable }: ElementComponentProps) {
  if (isEditable || !props?.src) return null;
  const size = sizeOf(props);
  return (
    <MediaFrame size={size} align={block.align}>
      <VideoView props={props} size={size} />
    </MediaFrame>
  );
}
