/*
 * Converts text blocks to HTML, email and Markdown, and reads those with a tag of their own back
 * from HTML. Small factories build the converters: `line` pairs a reader with its writers, `list`
 * only writes, and code has its own functions that keep whitespace. HTML and email share one
 * writer per block. Alignment and depth come from the writer's meta and end up both as data
 * attributes and as inline style.
 */
import { textOf } from "#common/document/document.ts";
import type { Element } from "#common/document/types.ts";
import type { Exchange, Writer, WriterMeta } from "../../exchange/exchange.ts";
import { codeFence, lineToMarkdown } from "../../exchange/markdown.ts";
import { escapeHtml, readText, textToHtml } from "../../exchange/text.ts";
import type { Draft } from "../newBlock.ts";

/**
 * Each level indents by 20 pixels, so depth 2 gives a left margin of 40px. A missing alignment is
 * written as `left`.
 */
const attributesOf = ({ align = "left", depth }: WriterMeta) =>
  `data-meta-align="${escapeHtml(align)}" data-meta-depth="${depth}" style="margin-left: ${20 * depth}px; text-align: ${escapeHtml(align)}"`;

const inTag =
  (tag: string): Writer =>
  (element, meta) =>
    `<${tag} ${attributesOf(meta)}>${textToHtml(element)}</${tag}>`;

const readLine = (node: HTMLElement): Draft => ({ children: readText(node.childNodes) });

/** Reads code as plain text, because some pages wrap its lines in elements. */
function readCode(node: HTMLElement): Draft {
  // Spaces and line breaks belong to the code, so they are kept. Only one final line break is
  // removed: `a\n` becomes `a`, and `a\n\n` becomes `a\n`.
  const text = textOf({ id: "", type: "", children: readText(node.childNodes, { keepsWhitespace: true }) });
  return { children: [{ text: text.replace(/\n$/, "") }] };
}

/** Creates import and export of a text with its own HTML tag. */
const line = (tag: string, prefix: string): Exchange => ({
  readers: { [tag.toUpperCase()]: readLine },
  toHtml: inTag(tag),
  toEmail: inTag(tag),
  toMarkdown: (element) => `${prefix}${lineToMarkdown(element)}\n`,
});

/**
 * Wraps a single item in a list of its own, so three numbered items become three `ol` elements.
 * That is why each one needs a `start` attribute to show its number.
 */
const inList = (tag: string, meta: WriterMeta, item: string, attributes = "") =>
  `<${tag} ${attributesOf(meta)}${attributes}><li>${item}</li></${tag}>`;

/** Creates the export of a list item. */
const list = (toHtml: Writer, bullet: (element: Element, meta: WriterMeta) => string): Exchange => ({
  toHtml,
  toEmail: toHtml,
  // Nesting is expressed by four spaces per level: a checked task at depth 1 becomes four spaces,
  // `- [x]` and its text.
  toMarkdown: (element, meta) => `${"    ".repeat(meta.depth)}${bullet(element, meta)} ${lineToMarkdown(element)}\n`,
});

const checkbox = (element: Element) => `<input type="checkbox" disabled${element.props?.checked === true ? " checked" : ""}>`;

const codeToHtml: Writer = (element, meta) => `<pre ${attributesOf(meta)}><code>${escapeHtml(textOf(element))}</code></pre>`;

/** List items are imported by `read.ts`, because one HTML list results in several blocks. */
export const textExchange: Record<string, Exchange> = {
  Paragraph: line("p", ""),
  HeadingOne: line("h1", "# "),
  HeadingTwo: line("h2", "## "),
  HeadingThree: line("h3", "### "),
  Blockquote: line("blockquote", "> "),
  NumberedList: list(
    (element, meta) => inList("ol", meta, textToHtml(element), ` start="${meta.number ?? 1}"`),
    (_, meta) => `${meta.number ?? 1}.`,
  ),
  BulletedList: list(
    (element, meta) => inList("ul", meta, textToHtml(element)),
    () => "-",
  ),
  TodoList: list(
    (element, meta) => inList("ul", meta, `${checkbox(element)} ${textToHtml(element)}`),
    (element) => (element.props?.checked === true ? "- [x]" : "- [ ]"),
  ),
  Code: {
    readers: { PRE: readCode },
    toHtml: codeToHtml,
    toEmail: codeToHtml,
    toMarkdown(element) {
      const text = textOf(element);
      // The fence is derived from the text, and the same one has to open and close the block.
      const fence = codeFence(text, 3);
      return `${fence}\n${text}\n${fence}\n`;
    },
  },
};
