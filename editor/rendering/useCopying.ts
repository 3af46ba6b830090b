import { useEffect, type RefObject } from "react";
import { textOf, writeDocument } from "#common/document/document.ts";
import { isText, type Block, type Child } from "#common/document/types.ts";
import { kindOf } from "../blocks/index.ts";

/** Returns a range of a text with its marks and links. */
function cut(children: Child[], from: number, to: number): Child[] {
  let end = 0;
  return children.flatMap((child) => {
    const start = end;
    end += (isText(child) ? child.text : textOf(child)).length;
    const [first, last] = [Math.max(from - start, 0), Math.min(to, end) - start];
    if (first >= last) return [];
    return isText(child) ? { ...child, text: child.text.slice(first, last) } : { ...child, children: cut(child.children, first, last) };
  });
}

/** Returns the number of characters before a position in an element. */
function textLengthBefore(element: Element, node: Node, offset: number) {
  const range = document.createRange();
  range.selectNodeContents(element);
  range.setEnd(node, offset);
  return range.toString().length;
}

/** Checks for a block with a single text, such as a paragraph or callout. */
function isTextBlock({ type, value: [root] }: Block) {
  const content = root && kindOf(type)?.elements[root.type]?.content;
  return content === "text" || content === "plain";
}

/** Returns the selected part of a block. Blocks with nested elements are included completely. */
function selectedPart(block: Block, rendered: Element, { startContainer, startOffset, endContainer, endOffset }: Range): Block {
  const root = block.value[0];
  if (!isTextBlock(block)) return block;
  const from = rendered.contains(startContainer) ? textLengthBefore(rendered, startContainer, startOffset) : 0;
  const to = rendered.contains(endContainer) ? textLengthBefore(rendered, endContainer, endOffset) : Infinity;
  return { ...block, value: [{ ...root!, children: cut(root!.children, from, to) }] };
}

/**
 * Copies a block if the selection covers all its text, or several cells or items. For a selection in one block, browsers copy only the text.
 * Returns whether the block was copied.
 */
function copyBlock({ clipboardData }: ClipboardEvent, selection: Selection, block: Block, rendered: HTMLElement): boolean {
  const text = selection.toString().trim();
  const content = selection.getRangeAt(0).cloneContents();
  // Cells and items with text. A single one can contain line breaks too.
  const elements = [...content.querySelectorAll(":is(div,td,th):not(:has(div,td,th))")].filter(({ textContent }) => textContent);
  const coversElements = text.includes("\n") && elements.length > 1;
  const coversBlock = text === rendered.innerText.trim() || coversElements;
  if (!coversBlock || !clipboardData) return false;
  const wrapper = document.createElement("div");
  wrapper.dataset.document = writeDocument([block]);
  wrapper.append(content);
  clipboardData.setData("text/html", wrapper.outerHTML);
  clipboardData.setData("text/plain", selection.toString());
  return true;
}

/**
 * Copies blocks from a read-only document with all their properties: before the browser copies, each selected block stores itself in an
 * attribute.
 */
export function useCopying(root: RefObject<HTMLElement | null>, blocks: Block[]) {
  useEffect(() => {
    function handleCopy(event: ClipboardEvent) {
      const selection = getSelection();
      if (!selection?.rangeCount || selection.isCollapsed) return;
      const range = selection.getRangeAt(0);
      const rendered = [...root.current!.querySelectorAll<HTMLElement>("[data-block-id]")].filter((element) =>
        range.intersectsNode(element),
      );
      const blockOf = (element: HTMLElement) => blocks.find(({ id }) => id === element.dataset.blockId);
      const singleBlock = rendered.length === 1 && blockOf(rendered[0]!);
      if (singleBlock && copyBlock(event, selection, singleBlock, rendered[0]!)) return event.preventDefault();
      for (const element of rendered) {
        const block = blockOf(element);
        if (block) element.dataset.document = writeDocument([selectedPart(block, element, range)]);
      }
      setTimeout(() => rendered.forEach((element) => delete element.dataset.document));
    }
    document.addEventListener("copy", handleCopy);
    return () => document.removeEventListener("copy", handleCopy);
  }, [root, blocks]);
}
