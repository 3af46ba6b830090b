/*
 * Turns stored blocks into one string. Depth, alignment and list numbers are worked out for the
 * whole list first, because a number depends on the blocks before it; then each block goes to its
 * type's writer for the format, or is written as a paragraph if there is none. Plain text takes a
 * separate path without these properties.
 */
import { childrenOf, textOf, textOfBlock } from "#common/document/document.ts";
import { isText, type Block, type Element } from "#common/document/types.ts";
import { blockEditing } from "../blocks/editing.ts";
import { blockDetailsOf } from "../rendering/frame.ts";
import { numberItems } from "../rendering/numbers.ts";
import type { Exchange, Writer } from "./exchange.ts";

type Format = "toHtml" | "toMarkdown" | "toEmail";

/** Exports blocks without their own format as paragraphs. */
function asParagraph(root: Element | undefined, format: Format, meta: Parameters<Writer>[1]) {
  const children = root ? childrenOf(root) : [];
  const hasOnlyText = children.every((child) => isText(child) || child.type === "link");
  // Without a root, `children` is empty and `every` returns true, so `textOf` is not called with
  // undefined.
  const text: Element = { id: "", type: "paragraph", children: hasOnlyText ? children : [{ text: textOf(root!) }] };
  const isEmpty = !textOf(text);
  return isEmpty ? "" : (blockEditing.Paragraph as Required<Exchange>)[format](text, meta);
}

/** Exports blocks as HTML, markdown or HTML for emails. */
export function writeBlocks(blocks: readonly Block[], format: Format): string {
  const details = blocks.map(blockDetailsOf);
  const numbers = numberItems(details);
  // Markdown blocks end with a newline, so the joining one makes the empty line between them:
  // "a\n" and "b\n" become "a\n\nb\n".
  return blocks
    .map(({ type, value }, index) => {
      const meta = { align: details[index]!.align, depth: details[index]!.depth, number: numbers[index] };
      const root = value[0];
      const write = value.length === 1 && blockEditing[type]?.[format];
      return root && write ? write(root, meta) : asParagraph(root, format, meta);
    })
    .join(format === "toMarkdown" ? "\n" : "");
}

/**
 * An empty string from `toText` is kept; only a missing root or writer leads to `textOfBlock`.
 */
export const blocksToText = (blocks: readonly Block[]) =>
  blocks.map((block) => (block.value[0] && blockEditing[block.type]?.toText?.(block.value[0])) ?? textOfBlock(block)).join("\n");
