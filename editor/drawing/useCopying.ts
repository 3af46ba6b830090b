import { useEffect, type RefObject } from "react";
import { textOf, writeDocument } from "#common/document/document.ts";
import { isText, type Block, type Child } from "#common/document/types.ts";
import { kindOf } from "../blocks/index.ts";

/** A piece of a text, with its marks and links. */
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

/** How many letters stand before a place in an element. */
function lettersBefore(element: Element, node: Node, offset: number) {
  const range = document.createRange();
  range.selectNodeContents(element);
  range.setEnd(node, offset);
  return range.toString().length;
}

/** A line of words, as a paragraph or a callout is; a table or an accordion is none. */
function isFlat({ type, value: [root] }: Block) {
  const content = root && kindOf(type)?.elements[root.type]?.content;
  return content === "text" || content === "plain";
}

/** The selected part of a block. Tables and the like come whole. */
function selectedPart(block: Block, drawn: Element, { startContainer, startOffset, endContainer, endOffset }: Range): Block {
  const root = block.value[0];
  if (!isFlat(block)) return block;
  const from = drawn.contains(startContainer) ? lettersBefore(drawn, startContainer, startOffset) : 0;
  const to = drawn.contains(endContainer) ? lettersBefore(drawn, endContainer, endOffset) : Infinity;
  return { ...block, value: [{ ...root!, children: cut(root!.children, from, to) }] };
}

/** Of a selection within one block the browser takes the words alone. They mean the block if they are all of it, or several lines of a list in it. */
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
 * What readers copy keeps its blocks, which HTML alone cannot hold: until the browser has taken the selection, each block
 * in it carries itself as a document of its own.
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
