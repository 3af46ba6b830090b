/*
 * Lets the user add a video by link and then resize it. Without a source it renders a placeholder
 * that hands links to `setLink`. Once that has stored `src`, the resizable video replaces the
 * placeholder.
 */
import { VideoClipRegular } from "@fluentui/react-icons";
import { detectVideoProvider, embedProviderIds } from "../../media/links.ts";
import { MediaPlaceholder } from "../../media/MediaPlaceholder.tsx";
import { ResizableMedia } from "../../media/ResizableMedia.tsx";
import type { ElementComponentProps } from "../kind.ts";
import { maxVideoSize } from "./exchange.ts";
import { VideoView } from "./VideoView.tsx";

const unsupportedMessage = "Unsupported video provider or video id is not found.";

export function VideoEditing(props: ElementComponentProps) {
  const { element, changes } = props;

  function setLink(url: string) {
    const type = detectVideoProvider(url);
    // An id is looked up only for a detected provider, and a link without one changes nothing. The
    // returned message reports the failure to the placeholder; undefined means success.
    const id = type && embedProviderIds[type](url);
    if (!id) {
      console.warn(unsupportedMessage);
      return unsupportedMessage;
    }
    changes.setProps(element.id, { src: url, provider: { type, id, url } });
    return undefined;
  }
  if (!element.props?.src)
    return <MediaPlaceholder blockId={props.block.id} icon={VideoClipRegular} text="Click to add video" onLink={setLink} />;
  return (
    <ResizableMedia {...props} maxSize={maxVideoSize} alwaysShowsMenu>
      {(size) => <VideoView props={element.props} size={size} />}
    </ResizableMedia>
  );
}
