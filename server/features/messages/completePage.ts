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

/** Earlier emails and signatures, as common mail programs mark them. */
const isQuote = (node: Node) =>
  node.nodeName === "blockquote" ||
  (tree.isElementNode(node) && node.attrs.some(({ name, value }) => name === "class" && /quote|signature/i.test(value)));

/**
 * In a conversation only the first block of an HTML fragment is shown, so that earlier emails are not repeated. If there is other text
 * beside it, the email is made a complete document, which is shown in full.
 */
export function completePage(html: string): string {
  if (html.includes("<html")) return html;
  const page = childrenOf(parse(html)).find(({ nodeName }) => nodeName === "html");
  const blocks = childrenOf(childrenOf(page!).find(({ nodeName }) => nodeName === "body") ?? page!);
  const first = blocks.find(({ nodeName }) => nodeName === "div" || nodeName === "p");
  const isComplete = !first || blocks.every((node) => node === first || isQuote(node) || !(htmlToText(node) || hasPicture(node)));
  return isComplete ? html : pageOf(html);
}
