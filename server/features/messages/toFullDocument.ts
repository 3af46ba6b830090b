import { defaultTreeAdapter as tree, parse } from "parse5";
import { pageOf } from "./plainPage.ts";
import { htmlToText, type Node } from "./htmlToText.ts";

const childrenOf = (node: Node): Node[] => ("childNodes" in node ? node.childNodes : []);

function hasPicture(node: Node): boolean {
  const stack = [node];
  while (stack.length > 0) {
    const next = stack.pop()!;
    if (next.nodeName === "img") return true;
    for (const child of childrenOf(next)) stack.push(child);
  }
  return false;
}

const hasContent = (node: Node) => htmlToText(node) !== "" || hasPicture(node);

/** Recognizes quoted emails and signatures by the tags and classes of common mail programs. */
const isQuoteOrSignature = (node: Node) =>
  node.nodeName === "blockquote" ||
  (tree.isElementNode(node) && node.attrs.some(({ name, value }) => name === "class" && /quote|signature/i.test(value)));

/**
 * Converts an HTML fragment to a full document if conversations would hide content of it. They show documents in full, but only the first
 * block of fragments, so that quoted emails and signatures are not repeated.
 */
export function toFullDocument(html: string): string {
  if (html.includes("<html")) return html;
  const page = childrenOf(parse(html)).find(({ nodeName }) => nodeName === "html")!;
  const body = childrenOf(page).find(({ nodeName }) => nodeName === "body") ?? page;
  const blocks = childrenOf(body);
  const first = blocks.find(({ nodeName }) => nodeName === "div" || nodeName === "p");
  const wouldHideContent = first && blocks.some((node) => node !== first && !isQuoteOrSignature(node) && hasContent(node));
  return wouldHideContent ? pageOf(html) : html;
}
