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

function nodeToMarkdown(node: TextNode) {
  // marks have to touch the words they mark
  const [, before = "", words = "", after = ""] = /^(\s*)(.*?)(\s*)$/s.exec(node.text) ?? [];
  if (!words) return node.text.replaceAll("\n", "<br>");
  const fence = "`".repeat(1 + Math.max(0, ...(words.match(/`+/g) ?? []).map((ticks) => ticks.length)));
  const text = node.code ? `${fence}${words}${fence}` : escapeSigns(words);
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

/** The same for a cell of a table, where a bar would begin the next one. */
export const cellToMarkdown = (element: Element): string => textToMarkdown(element).replaceAll("|", "\\|");
