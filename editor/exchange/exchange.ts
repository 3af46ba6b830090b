import type { Align, Element } from "#common/document/types.ts";
import type { Draft } from "../blocks/newBlock.ts";

/** What a writer is told of the block around an element; `number` only for items of lists. */
export type WriterMeta = { align?: Align; depth: number; number?: number };
export type Writer = (element: Element, meta: WriterMeta) => string;

/**
 * How a block comes in from HTML and goes out as text. Everything here works on stored elements and knows nothing of the
 * rich-text core. `text.ts` and `markdown.ts` turn the text inside an element to and fro.
 */
export type Exchange = {
  /** By the names of HTML nodes, in capitals. A reader that returns nothing leaves the node to the common rules. */
  readers?: Record<string, (node: HTMLElement) => Draft | undefined>;
  /** Without it, every line of the block is one. */
  toText?: (element: Element) => string;
  toHtml?: Writer;
  toMarkdown?: Writer;
  toEmail?: Writer;
};
