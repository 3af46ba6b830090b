import { mediaCommands } from "../../media/commands.ts";
import { linkTargetOf, resolveLink } from "../../media/links.ts";

export const {
  build: buildEmbedElements,
  insert: insertEmbed,
  remove: deleteEmbed,
  update: updateEmbed,
} = mediaCommands("Embed", (props) => {
  const url = linkTargetOf(props)?.url;
  return url ? { ...props, provider: resolveLink(url) } : props;
});
