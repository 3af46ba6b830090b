/*
 * Renders an embed in the editor. Without a link target that has an id, it shows a placeholder,
 * which stores the provider of an entered link in the element's properties. With one, it shows
 * resizable content, whose size can also come from the post itself.
 */
import { GlobeRegular } from "@fluentui/react-icons";
import { isSame } from "#core/lib/same.ts";
import { linkTargetOf, resolveLink } from "../../media/links.ts";
import { MediaPlaceholder } from "../../media/MediaPlaceholder.tsx";
import { ResizableMedia } from "../../media/ResizableMedia.tsx";
import { sizeOf, type Size } from "../../media/sizes.ts";
import type { ElementComponentProps } from "../kind.ts";
import { EmbedView } from "./EmbedView.tsx";

const maxSize: Size = { width: 800, height: 900 };

export function EmbedEditing(props: ElementComponentProps) {
  const { element, changes } = props;
  const target = linkTargetOf(element.props);
  const setLink = (link: string) => void changes.setProps(element.id, { provider: resolveLink(link) });
  if (!target?.id) return <MediaPlaceholder blockId={props.block.id} icon={GlobeRegular} text="Click to add embed" onLink={setLink} />;

  /** Stores the size that a post reports, without an undo step. */
  function storeSize(sizes: Size) {
    // A post can report the same size repeatedly, so equal sizes are not stored again. For
    // example, a post of 550 by 584 is reported as 550 by 600, including its margin, and is
    // skipped if the element already has that size.
    if (!isSame(sizes, sizeOf(element.props))) changes.setProps(element.id, { sizes }, { quiet: true });
  }
  return (
    <ResizableMedia {...props} maxSize={maxSize} hasFixedHeight={target.type === "twitter"}>
      {(size) => <EmbedView provider={target} size={size} onSize={storeSize} />}
    </ResizableMedia>
  );
}
