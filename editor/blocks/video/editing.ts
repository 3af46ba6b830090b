/*
 * Combines the editing parts of videos: import and export, the component that edits the `video`
 * element, the media options and a key plugin.
 */
import { fillKey } from "../../media/fillKey.ts";
import { MediaOptions } from "../../media/MediaOptions.tsx";
import type { BlockEditing } from "../editing.ts";
import { videoExchange } from "./exchange.ts";
import { VideoEditing } from "./VideoEditing.tsx";

export const videoEditing: BlockEditing = {
  ...videoExchange,
  controls: { video: VideoEditing },
  Options: MediaOptions,
  plugins: () => [fillKey("video")],
};
