/*
 * Binds the shared media commands to the `Video` block type.
 */
import { mediaCommands } from "../../media/commands.ts";

export const { build: buildVideoElements, insert: insertVideo, remove: deleteVideo, update: updateVideo } = mediaCommands("Video");
