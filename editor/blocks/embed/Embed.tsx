/*
 * Shows an embed while the block is not editable. The link target is derived from the stored
 * properties, and without one that has an id, nothing is rendered. `EmbedView` chooses how to
 * display the target, and a size that it reports is passed to `changes.setProps`.
 */
import { linkTargetOf } from "../../media/links.ts";
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { ElementComponentProps } from "../kind.ts";
import { EmbedView } from "./EmbedView.tsx";

/** Embedded content for readers. In the editor, `EmbedEditing` renders it instead. */
export function Embed({ element: { id, props }, block, isEditable, changes }: ElementComponentProps) {
  const target = linkTargetOf(props);
  if (isEditable || !target?.id) return null;
  const size = sizeOf(props);
  return (
    <MediaFrame size={size} align={block.align} hasFixedHeight={target.type === "twitter"}>
      <EmbedView provider={target} size={size} onSize={(sizes) => changes.setProps(id, { sizes })} />
    </MediaFrame>
  );
}
