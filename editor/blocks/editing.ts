import type { Plugin } from "prosemirror-state";
import type { ComponentType } from "react";
import type { Block } from "#common/document/types.ts";
import type { Exchange } from "../exchange/exchange.ts";
import type { DeleteItemProps } from "../tools/DeleteItem.tsx";
import { accordionEditing } from "./accordion/editing.ts";
import { calloutExchange } from "./callout/exchange.ts";
import { embedEditing } from "./embed/editing.ts";
import { imageEditing } from "./image/editing.ts";
import type { PartProps } from "./kind.ts";
import { tableEditing } from "./table/editing.ts";
import { textExchange } from "./text/exchange.ts";
import { videoEditing } from "./video/editing.ts";

export type OptionsProps = { block: Block; onClose: () => void };

/** What a block needs only where somebody writes: it loads with the rich-text core. */
export type BlockEditing = Exchange & {
  /** Buttons and grips beside the content, by the type of the element. */
  parts?: Record<string, ComponentType<PartProps>>;
  /** Further entries in the menu of the block. */
  Options?: ComponentType<OptionsProps>;
  /** Stands in the menu in place of the plain `DeleteItem`, where more than the block has to go. */
  Delete?: ComponentType<DeleteItemProps>;
  /** Keys and rules of the block. They are asked before the editor's own. */
  plugins?: () => Plugin[];
};

/** By the type of the block; one that is missing here needs nothing more. */
export const blockEditing: Record<string, BlockEditing> = {
  ...textExchange,
  Accordion: accordionEditing,
  Callout: calloutExchange,
  Embed: embedEditing,
  Image: imageEditing,
  Video: videoEditing,
  Table: tableEditing,
};
