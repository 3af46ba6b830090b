import type { Plugin } from "prosemirror-state";
import type { ComponentType } from "react";
import type { Block } from "#common/document/types.ts";
import type { Exchange } from "../exchange/exchange.ts";
import type { DeleteItemProps } from "../tools/DeleteItem.tsx";
import { accordionEditing } from "./accordion/editing.ts";
import { calloutExchange } from "./callout/exchange.ts";
import { embedEditing } from "./embed/editing.ts";
import { imageEditing } from "./image/editing.ts";
import type { ElementComponentProps } from "./kind.ts";
import { tableEditing } from "./table/editing.ts";
import { textExchange } from "./text/exchange.ts";
import { videoEditing } from "./video/editing.ts";

export type OptionsProps = { block: Block; onClose: () => void };

/** Parts of a block that only the editor needs, loaded with the rich-text library. */
export type BlockEditing = Exchange & {
  /** Controls next to the content, by element type. */
  controls?: Record<string, ComponentType<ElementComponentProps>>;
  /** Further entries of the block's menu. */
  Options?: ComponentType<OptionsProps>;
  /** Replaces the default `DeleteItem`, if deleting the block has further effects. */
  Delete?: ComponentType<DeleteItemProps>;
  /** ProseMirror plugins of the block, which run before those of the editor. */
  plugins?: () => Plugin[];
};

/** Editing parts by block type. Blocks without an entry need none. */
export const blockEditing: Record<string, BlockEditing> = {
  ...textExchange,
  Accordion: accordionEditing,
  Callout: calloutExchange,
  Embed: embedEditing,
  Image: imageEditing,
  Video: videoEditing,
  Table: tableEditing,
};
