import { defaultTreeAdapter as tree, parse } from "parse5";
import { pageOf } from "./plainPage.ts";
import { textIn, type Node } from "./textIn.ts";

const childrenOf = (node: Node): Node[] => ("childNodes" in node ? node.childNodes : []);

function hasPicture(part: Node): boolean {
  const open = [part];
  while (open.length > 0) {
    const next = open.pop()!;
    if (next.nodeName === "img") return true;
    for (const child of childrenOf(next)) open.push(child);
  }
  return false;
}

/** Earlier letters and signatures, as common mail programs mark them. */
const isQuote = (part: Node) =>
  part.nodeName === "blockquote" ||
  (tree.isElementNode(part) && part.attrs.some(({ name, value }) => name === "class" && /quote|signature/i.test(value)));

/**
 * In a conversation only the first block of an HTML fragment is shown, so that earlier letters are not repeated. If there is other text
 * beside it, the letter is made a complete document, which is shown in full.
 */
export function wholePage(html: string): string {
  if (html.includes("<html")) return html;
  const page = childrenOf(parse(html)).find(({ nodeName }) => nodeName === "html");
  const parts = childrenOf(childrenOf(page!).find(({ nodeName }) => nodeName === "body") ?? page!);
  const first = parts.find(({ nodeName }) => nodeName === "div" || nodeName === "p");
  const isAll = !first || parts.every((part) => part === first || isQuote(part) || !(textIn(part) || hasPicture(part)));
  return isAll ? html : pageOf(html);
}
