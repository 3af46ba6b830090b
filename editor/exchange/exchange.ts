import type { Align, Element } from "#common/document/types.ts";
import type { Draft } from "../blocks/newBlock.ts";

/** Properties of the surrounding block; `number` only for list items. */
export type WriterMeta = { align?: Align; depth: number; number?: number };
export type Writer = (element: Element, meta: WriterMeta) => string;

/**
 * Import from HTML and export of a block. Works on stored elements, without the rich-text library. `text.ts` and `markdown.ts` convert the
 * text of elements.
 */
export type Exchange = {
  /** Readers of HTML elements, by uppercase tag. If a reader returns undefined, the element is imported like one without a reader. */
  readers?: Record<string, (node: HTMLElement) => Draft | undefined>;
  /** By default, every text of the block is a line. */
  toText?: (element: Element) => string;
  toHtml?: Writer;
  toMarkdown?: Writer;
  toEmail?: Writer;
};
