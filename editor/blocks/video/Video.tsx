import { MediaFrame } from "../../media/MediaFrame.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { PartProps } from "../kind.ts";
import { VideoView } from "./VideoView.tsx";

/** For readers. Whoever writes gets the same view in a frame that can be pulled. */
export function Video({ element: { props }, block, isEditable }: PartProps) {
  if (isEditable || !props?.src) return null;
  const size = sizeOf(props);
  return (
    <MediaFrame size={size} align={block.align}>
      <VideoView props={props} size={size} />
    </MediaFrame>
  );
}
