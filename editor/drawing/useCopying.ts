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
function lettersBefore(element: Element, node: Node, offset: number) {
  const range = document.createRange();
  range.selectNodeContents(element);
  range.setEnd(node, offset);
  return range.toString().length;
}

/** Checks for a block with a single text, such as a paragraph or callout. */
function isFlat({ type, value: [root] }: Block) {
  const content = root && kindOf(type)?.elements[root.type]?.content;
  return content === "text" || content === "plain";
}

/** Returns the selected part of a block. Blocks with nested elements are included completely. */
function selectedPart(block: Block, drawn: Element, { startContainer, startOffset, endContainer, endOffset }: Range): Block {
  const root = block.value[0];
  if (!isFlat(block)) return block;
  const from = drawn.contains(startContainer) ? lettersBefore(drawn, startContainer, startOffset) : 0;
  const to = drawn.contains(endContainer) ? lettersBefore(drawn, endContainer, endOffset) : Infinity;
  return { ...block, value: [{ ...root!, children: cut(root!.children, from, to) }] };
}

/**
 * Copies a selection within one block. Browsers copy only its text, which is not sufficient if it covers the whole block or several list
 * items.
 */
function copyWhole({ clipboardData }: ClipboardEvent, selection: Selection, block: Block, drawn: HTMLElement): boolean {
  const words = selection.toString().trim();
  const isMeant = words === drawn.innerText.trim() || (!isFlat(block) && words.includes("\n"));
  if (!isMeant || !clipboardData) return false;
  const carrier = document.createElement("div");
  carrier.dataset.document = writeDocument([block]);
  carrier.append(selection.getRangeAt(0).cloneContents());
  clipboardData.setData("text/html", carrier.outerHTML);
  clipboardData.setData("text/plain", selection.toString());
  return true;
}

/**
 * Copies blocks from a read-only document with all their properties: before the browser copies, each selected block stores itself in an
 * attribute.
 */
export function useCopying(root: RefObject<HTMLElement | null>, blocks: Block[]) {
  useEffect(() => {
    function carry(event: ClipboardEvent) {
      const selection = getSelection();
      if (!selection?.rangeCount || selection.isCollapsed) return;
      const range = selection.getRangeAt(0);
      const drawn = [...root.current!.querySelectorAll<HTMLElement>("[data-block-id]")].filter((element) => range.intersectsNode(element));
      const blockOf = (element: HTMLElement) => blocks.find(({ id }) => id === element.dataset.blockId);
      const only = drawn.length === 1 && blockOf(drawn[0]!);
      if (only && copyWhole(event, selection, only, drawn[0]!)) return event.preventDefault();
      for (const element of drawn) {
        const block = blockOf(element);
        if (block) element.dataset.document = writeDocument([selectedPart(block, element, range)]);
      }
      setTimeout(() => drawn.forEach((element) => delete element.dataset.document));
    }
    document.addEventListener("copy", carry);
    return () => document.removeEventListener("copy", carry);
  }, [root, blocks]);
}
