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

/** Returns a link's URL if its text does not contain it. */
function linkSuffix(text: string, link: Node): string {
  const href = "attrs" in link ? (link.attrs.find(({ name }) => name === "href")?.value ?? "") : "";
  const target = href.replace(/^(mailto|tel):/i, "");
  const isShown = text.replace(/[\s()-]/g, "").includes(target);
  return text.trim() && /^(https?|mailto|tel):/i.test(href) && !isShown ? ` (${target})` : "";
}

/** Converts an HTML page, or a part of it, to plain text with each block on its own line. */
export function htmlToText(page: string | Node): string {
  const output: string[] = [];
  // nesting can be deeper than the call stack allows
  const stack: (Node | string | (() => string))[] = [typeof page === "string" ? parse(page) : page];
  while (stack.length > 0) {
    const next = stack.pop()!;
    if (typeof next === "string") output.push(next);
    else if (typeof next === "function") output.push(next());
    else if (tree.isTextNode(next)) output.push(next.value.replace(/\s+/g, " "));
    else if (next.nodeName === "br") output.push("\n");
    else if (!hiddenTags.has(next.nodeName) && "childNodes" in next) {
      const from = output.length;
      if (next.nodeName === "a") stack.push(() => linkSuffix(output.slice(from).join(""), next));
      const end = blockTags.has(next.nodeName) ? "\n" : next.nodeName === "td" ? " " : "";
      stack.push(end);
      for (let index = next.childNodes.length - 1; index >= 0; index -= 1) stack.push(next.childNodes[index]!);
      stack.push(blockTags.has(next.nodeName) ? "\n" : "");
    }
  }
  return output
    .join("")
    .replace(/ *\n */g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
}
