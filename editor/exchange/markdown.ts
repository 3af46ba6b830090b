import { childrenOf } from "#common/document/document.ts";
import { isText, type Element, type TextNode } from "#common/document/types.ts";
import { safeUrl } from "../rendering/safeUrl.ts";

/** Escapes characters with a meaning in markdown or HTML. */
const escapeMarkdown = (text: string) =>
  text
    .replace(/[\\`*_~[\]]/g, "\\$&")
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;");

const markSymbols = { bold: ["**", "**"], italic: ["_", "_"], underline: ["<u>", "</u>"], strike: ["~~", "~~"] } as const;

/** Returns a fence of backticks that is longer than any in the code. */
export const codeFence = (code: string, minLength: number) =>
  "`".repeat(Math.max(minLength, ...(code.match(/`+/g) ?? []).map(({ length }) => length + 1)));

function codeToMarkdown(code: string) {
  const fence = codeFence(code, 1);
  // Separates a backtick at the start or end of the code from the fence.
  const padding = /^`|`$/.test(code) ? " " : "";
  return fence + padding + code + padding + fence;
}

function nodeToMarkdown(node: TextNode) {
  // Markdown marks must be adjacent to the text, so whitespace around it is written outside the marks.
  const content = node.text.trim();
  if (!content) return node.text.replaceAll("\n", "<br>");
  const before = node.text.slice(0, -node.text.trimStart().length);
  const after = node.text.slice(node.text.trimEnd().length);
  const text = node.code ? codeToMarkdown(content) : escapeMarkdown(content);
  const marked = Object.entries(markSymbols).reduceRight(
    (inner, [mark, [open, close]]) => (node[mark] ? open + inner + close : inner),
    text,
  );
  return `${before}${marked}${after}`.replaceAll("\n", "<br>");
}

/** Returns the text of an element as a single line of markdown. */
export const textToMarkdown = (element: Element): string =>
  childrenOf(element)
    .map((child) => {
      if (isText(child)) return nodeToMarkdown(child);
      const target = child.type === "link" && safeUrl(child.props?.url);
      const text = textToMarkdown(child);
      return target ? `[${text}](<${target.replace(/[<>]/g, encodeURIComponent)}>)` : text;
    })
    .join("");

/** Start of a heading ("## a"), quote ("> a") or list item ("- a", "+ a"), or a divider ("---"). */
const blockStart = /^(?=#{1,6}(\s|$)|>|[-+](\s|$)|(-\s*){3,}$)/;
/** Number of a list item: "1. a" or "1) a". */
const itemNumber = /^(\d{1,9})(?=[.)](\s|$))/;

/** Returns the text as a separate line, which markdown reads as text even if it starts like another block. */
export const lineToMarkdown = (element: Element): string =>
  textToMarkdown(element).trimStart().replace(blockStart, "\\").replace(itemNumber, "$1\\");

/** Returns the text for a table cell, with escaped pipes. */
export const cellToMarkdown = (element: Element): string => textToMarkdown(element).replaceAll("|", "\\|");
