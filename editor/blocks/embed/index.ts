/*
 * Describes the embed as a single element without editable text. New blocks have a size but no
 * provider, which is stored once a link is entered.
 */
import { GlobeRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { Embed } from "./Embed.tsx";

/** Embedded player, post or external page. */
export const embed: BlockKind = {
  type: "Embed",
  name: "embed",
  icon: GlobeRegular,
  shortcuts: ["instagram", "twitter", "youtube", "vimeo", "dailymotion", "figma"],
  root: "embed",
  elements: { embed: { content: "void", Component: Embed } },
  create: () => ({ props: { sizes: { width: 650, height: 500 } } }),
};
