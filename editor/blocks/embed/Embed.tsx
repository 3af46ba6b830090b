import { providerOf } from "../../media/links.ts";
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { PartProps } from "../kind.ts";
import { EmbedView } from "./EmbedView.tsx";

/** For readers. Whoever writes gets the same view in a frame that can be pulled. */
export function Embed({ element: { id, props }, block, isEditable, changes }: PartProps) {
  const provider = providerOf(props);
  if (isEditable || !provider?.id) return null;
  const size = sizeOf(props);
  return (
    <MediaFrame size={size} align={block.align} isHigh={provider.type === "twitter"}>
      <EmbedView provider={provider} size={size} onSize={(sizes) => changes.setProps(id, { sizes })} />
    </MediaFrame>
  );
}
