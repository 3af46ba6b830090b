/*
 * Builds, inserts and deletes callouts and changes their theme. Building and inserting share one
 * draft of text and properties, which `newBlock` turns into a block, while changes to an existing
 * callout look it up by block id.
 */
import { deleteBlock, findBlock, insertBlock, setProps, type InsertOptions } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { newBlock } from "../newBlock.ts";
import type { CalloutTheme } from "./exchange.ts";

type CalloutOptions = { text?: string; props?: { theme?: CalloutTheme } };

/**
 * Without properties, the draft has no `props` key at all, rather than one that is `undefined`.
 */
const draftOf = ({ text = "", props }: CalloutOptions) => ({ children: [{ text }], ...(props && { props }) });

export const buildCalloutElements = (options: CalloutOptions = {}) => newBlock("Callout", draftOf(options)).value[0]!;

/** @public */
export const insertCallout = ({ view }: Editor, { at, focus, ...options }: CalloutOptions & InsertOptions = {}) =>
  insertBlock(view, newBlock("Callout", draftOf(options)), { at, focus });

export const deleteCallout = ({ view }: Editor, blockId: string) => deleteBlock(view, blockId);

/** @public */
export function updateCalloutTheme({ view }: Editor, blockId: string, theme: CalloutTheme) {
  const callout = findBlock(view.state.doc, blockId)?.node;
  // The theme belongs to the element inside the block, so both ids are needed. If the block is not
  // found, nothing changes.
  if (callout) setProps(view, blockId, callout.attrs.id, { theme });
}
