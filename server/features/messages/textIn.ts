import { defaultTreeAdapter as tree, parse, type DefaultTreeAdapterTypes } from "parse5";

export type Node = DefaultTreeAdapterTypes.Node;

const unseen = new Set(["head", "script", "style", "template", "title", "noscript"]);
const lines = new Set([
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

/** Returns a link's address if its text does not contain it. */
function addressBeside(words: string, link: Node): string {
  const href = "attrs" in link ? (link.attrs.find(({ name }) => name === "href")?.value ?? "") : "";
  const address = href.replace(/^(mailto|tel):/i, "");
  const isTold = words.replace(/[\s()-]/g, "").includes(address);
  return words.trim() && /^(https?|mailto|tel):/i.test(href) && !isTold ? ` (${address})` : "";
}

/** Converts an HTML page, or a part of it, to plain text with each block on its own line. */
export function textIn(page: string | Node): string {
  const said: string[] = [];
  // nesting can be deeper than the call stack allows
  const open: (Node | string | (() => string))[] = [typeof page === "string" ? parse(page) : page];
  while (open.length > 0) {
    const next = open.pop()!;
    if (typeof next === "string") said.push(next);
    else if (typeof next === "function") said.push(next());
    else if (tree.isTextNode(next)) said.push(next.value.replace(/\s+/g, " "));
    else if (next.nodeName === "br") said.push("\n");
    else if (!unseen.has(next.nodeName) && "childNodes" in next) {
      const from = said.length;
      if (next.nodeName === "a") open.push(() => addressBeside(said.slice(from).join(""), next));
      const end = lines.has(next.nodeName) ? "\n" : next.nodeName === "td" ? " " : "";
      open.push(end);
      for (let place = next.childNodes.length - 1; place >= 0; place -= 1) open.push(next.childNodes[place]!);
      open.push(lines.has(next.nodeName) ? "\n" : "");
    }
  }
  return said
    .join("")
    .replace(/ *\n */g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
}
