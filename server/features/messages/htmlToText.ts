import { defaultTreeAdapter as tree, parse, type DefaultTreeAdapterTypes } from "parse5";

export type Node = DefaultTreeAdapterTypes.Node;

const hiddenTags = new Set(["head", "script", "style", "template", "title", "noscript"]);
const blockTags = new Set([
  "address",
  "blockquote",
  "div",
  "dd",
  "dt",
  "h1",
  "h2",
  "h3",
  "h4",
  "h5",
  "h6",
  "hr",
  "li",
  "p",
  "pre",
  "table",
  "tr",
]);

/** Removes the separators of phone numbers: "+380 (50) 123-45-67". */
const withoutSeparators = (text: string) => text.replace(/[\s()-]/g, "");

/** Returns a link's URL, email address or phone number in parentheses, unless the link's text contains it already. */
function linkSuffix(text: string, link: Node): string {
  const href = "attrs" in link ? (link.attrs.find(({ name }) => name === "href")?.value ?? "") : "";
  const hasTarget = /^(https?|mailto|tel):/i.test(href);
  if (!hasTarget || !text.trim()) return "";
  const target = href.replace(/^(mailto|tel):/i, "");
  const isShown = withoutSeparators(text).includes(withoutSeparators(target));
  return isShown ? "" : ` (${target})`;
}

/** Converts an HTML page, or a part of it, to plain text with each block on its own line. */
export function htmlToText(page: string | Node): string {
  const output: string[] = [];
  // A stack in place of recursion, since nesting can be deeper than calls can be. What is pushed last is handled first.
  const stack: (Node | string | (() => string))[] = [typeof page === "string" ? parse(page) : page];
  while (stack.length > 0) {
    const next = stack.pop()!;
    if (typeof next === "string") output.push(next);
    else if (typeof next === "function") output.push(next());
    else if (tree.isTextNode(next)) output.push(next.value.replace(/\s+/g, " "));
    else if (next.nodeName === "br") output.push("\n");
    else if (!hiddenTags.has(next.nodeName) && "childNodes" in next) {
      const textStart = output.length;
      const isBlock = blockTags.has(next.nodeName);
      if (next.nodeName === "a") stack.push(() => linkSuffix(output.slice(textStart).join(""), next));
      if (next.nodeName === "td") stack.push(" ");
      if (isBlock) stack.push("\n");
      for (const child of next.childNodes.toReversed()) stack.push(child);
      if (isBlock) stack.push("\n");
    }
  }
  return output
    .join("")
    .replace(/ +/g, " ")
    .replace(/ ?\n ?/g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
}
