import { childrenOf } from "#common/document/document.ts";
import { isText, type Element, type TextNode } from "#common/document/types.ts";
import { safeAddress } from "../drawing/address.ts";

/** Escapes characters with a meaning in markdown or HTML. */
const escapeSigns = (text: string) =>
  text
    .replace(/[\\`*_~[\]]/g, "\\$&")
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;");

const around = { bold: ["**", "**"], italic: ["_", "_"], underline: ["<u>", "</u>"], strike: ["~~", "~~"] } as const;

/** Returns a fence of backticks that is longer than any in the code. */
export const codeFence = (code: string, least: number) =>
  "`".repeat(Math.max(least, ...(code.match(/`+/g) ?? []).map(({ length }) => length + 1)));

function codeToMarkdown(words: string) {
  const fence = codeFence(words, 1);
  const gap = /^`|`$/.test(words) ? " " : "";
  return fence + gap + words + gap + fence;
}

function nodeToMarkdown(node: TextNode) {
  // Markdown marks must be adjacent to the text.
  const [, before = "", words = "", after = ""] = /^(\s*)(.*?)(\s*)$/s.exec(node.text) ?? [];
  if (!words) return node.text.replaceAll("\n", "<br>");
  const text = node.code ? codeToMarkdown(words) : escapeSigns(words);
  const marked = Object.entries(around).reduceRight((inner, [mark, [open, close]]) => (node[mark] ? open + inner + close : inner), text);
  return `${before}${marked}${after}`.replaceAll("\n", "<br>");
}

/** Returns the text of an element as a single line of markdown. */
export const textToMarkdown = (element: Element): string =>
  childrenOf(element)
    .map((child) => {
      if (isText(child)) return nodeToMarkdown(child);
      const target = child.type === "link" && safeAddress(child.props?.url);
      const text = textToMarkdown(child);
      return target ? `[${text}](<${target.replace(/[<>]/g, encodeURIComponent)}>)` : text;
    })
    .join("");

/** Returns the text as a separate line, whose start must not be read as a heading, list item or quote. */
export const lineToMarkdown = (element: Element): string =>
  textToMarkdown(element)
    .trimStart()
    .replace(/^(?=#{1,6}(\s|$)|>|[-+](\s|$)|(-\s*){3,}$)/, "\\")
    .replace(/^(\d{1,9})(?=[.)](\s|$))/, "$1\\");

/** Returns the text for a table cell, with escaped pipes. */
export const cellToMarkdown = (element: Element): string => textToMarkdown(element).replaceAll("|", "\\|");
