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

/** The selected part of a block. Tables and the like come whole. */
function selectedPart(block: Block, drawn: Element, { startContainer, startOffset, endContainer, endOffset }: Range): Block {
  const root = block.value[0];
  const content = root && kindOf(block.type)?.elements[root.type]?.content;
  if (content !== "text" && content !== "plain") return block;
  const from = drawn.contains(startContainer) ? lettersBefore(drawn, startContainer, startOffset) : 0;
  const to = drawn.contains(endContainer) ? lettersBefore(drawn, endContainer, endOffset) : Infinity;
  return { ...block, value: [{ ...root!, children: cut(root!.children, from, to) }] };
}

/**
 * What readers copy keeps its blocks, which HTML alone cannot hold: until the browser has taken the selection, each block
 * in it carries itself as a document of its own.
 */
export function useCopying(root: RefObject<HTMLElement | null>, blocks: Block[]) {
  useEffect(() => {
    function carry() {
      const selection = getSelection();
      if (!selection?.rangeCount || selection.isCollapsed) return;
      const range = selection.getRangeAt(0);
      const drawn = [...root.current!.querySelectorAll<HTMLElement>("[data-block-id]")].filter((element) => range.intersectsNode(element));
      for (const element of drawn) {
        const block = blocks.find(({ id }) => id === element.dataset.blockId);
        if (block) element.dataset.document = writeDocument([selectedPart(block, element, range)]);
      }
      setTimeout(() => drawn.forEach((element) => delete element.dataset.document));
    }
    document.addEventListener("copy", carry);
    return () => document.removeEventListener("copy", carry);
  }, [root, blocks]);
}
