import { childrenOf } from "#common/document/document.ts";
import { isText, type Element, type TextNode } from "#common/document/types.ts";
import { safeAddress } from "../drawing/address.ts";

/** Signs that would format the text, or begin HTML. */
const escapeSigns = (text: string) =>
  text
    .replace(/[\\`*_~[\]]/g, "\\$&")
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;");

const around = { bold: ["**", "**"], italic: ["_", "_"], underline: ["<u>", "</u>"], strike: ["~~", "~~"] } as const;

/** Backticks that nothing within a code can end. */
export const codeFence = (code: string, least: number) =>
  "`".repeat(Math.max(least, ...(code.match(/`+/g) ?? []).map(({ length }) => length + 1)));

function codeToMarkdown(words: string) {
  const fence = codeFence(words, 1);
  const gap = /^`|`$/.test(words) ? " " : "";
  return fence + gap + words + gap + fence;
}

function nodeToMarkdown(node: TextNode) {
  // marks have to touch the words they mark
  const [, before = "", words = "", after = ""] = /^(\s*)(.*?)(\s*)$/s.exec(node.text) ?? [];
  if (!words) return node.text.replaceAll("\n", "<br>");
  const text = node.code ? codeToMarkdown(words) : escapeSigns(words);
  const marked = Object.entries(around).reduceRight((inner, [mark, [open, close]]) => (node[mark] ? open + inner + close : inner), text);
  return `${before}${marked}${after}`.replaceAll("\n", "<br>");
}

/** The text of an element in one line of markdown. */
export const textToMarkdown = (element: Element): string =>
  childrenOf(element)
    .map((child) => {
      if (isText(child)) return nodeToMarkdown(child);
      const target = child.type === "link" && safeAddress(child.props?.url);
      const text = textToMarkdown(child);
      return target ? `[${text}](<${target.replace(/[<>]/g, encodeURIComponent)}>)` : text;
    })
    .join("");

/** The same for a line that stands alone: what it begins with must not make it a heading, an item or a quote. */
export const lineToMarkdown = (element: Element): string =>
  textToMarkdown(element)
    .trimStart()
    .replace(/^(?=#{1,6}(\s|$)|>|[-+](\s|$)|(-\s*){3,}$)/, "\\")
    .replace(/^(\d{1,9})(?=[.)](\s|$))/, "$1\\");

/** The same for a cell of a table, where a bar would begin the next one. */
export const cellToMarkdown = (element: Element): string => textToMarkdown(element).replaceAll("|", "\\|");
