/*
 * Derives the embed commands from the shared media commands, adding a step that resolves the
 * provider from its link.
 */
import type { Properties } from "#common/document/types.ts";
import { mediaCommands } from "../../media/commands.ts";
import { linkTargetOf, resolveLink } from "../../media/links.ts";

function withProvider(props: Properties): Properties {
  const url = linkTargetOf(props)?.url;
  // Properties without a link are returned unchanged.
  return url ? { ...props, provider: resolveLink(url) } : props;
}

export const {
  build: buildEmbedElements,
  insert: insertEmbed,
  remove: deleteEmbed,
  update: updateEmbed,
} = mediaCommands("Embed", withProvider);
