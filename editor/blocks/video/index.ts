/*
 * Declares the video block, whose single element has no editable content and is drawn by `Video`
 * for readers.
 */
import { VideoClipRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { Video } from "./Video.tsx";

/** Video of a provider, or a file from imported HTML. */
export const video: BlockKind = {
  type: "Video",
  name: "video",
  icon: VideoClipRegular,
  root: "video",
  elements: { video: { content: "void", Component: Video } },
  // A new video has no `src` yet. Autoplay is paired with `muted` because browsers usually block
  // automatic playback with sound.
  create: () => ({
    props: {
      sizes: { width: 650, height: 400 },
      fit: "cover",
      provider: { type: null, id: "" },
      settings: { controls: false, loop: true, muted: true, autoPlay: true },
    },
  }),
};
