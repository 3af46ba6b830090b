/*
 * Converts callouts from and to HTML, and writes them as Markdown and email. Reading keeps the
 * text and the name of the theme. Writing looks up the colours of that theme and puts them into
 * inline styles, next to data attributes for the theme, alignment and depth. HTML and email share
 * these attributes, while Markdown keeps the text alone.
 */
import type { Element } from "#common/document/types.ts";
import type { Exchange, WriterMeta } from "../../exchange/exchange.ts";
import { lineToMarkdown } from "../../exchange/markdown.ts";
import { escapeHtml, readText, textToHtml } from "../../exchange/text.ts";

const calloutThemes = {
  default: { background: "#f5f7f9", color: "#000", border: "0" },
  info: { background: "#e1f3fe", color: "#08a2e7", border: "4px solid #08a2e7" },
  success: { background: "#d1fae5", color: "#12b77f", border: "4px solid #12b77f" },
  warning: { background: "#fef3c9", color: "#f97415", border: "4px solid #f97415" },
  error: { background: "#fee1e2", color: "#ee4443", border: "4px solid #ee4443" },
};
export type CalloutTheme = keyof typeof calloutThemes;

/** HTML can contain any theme. Unknown ones keep their name, with the default colours. */
const coloursOf = (theme: unknown) => calloutThemes[Object.hasOwn(calloutThemes, String(theme)) ? (theme as CalloutTheme) : "default"];

/**
 * `firstStyles` is placed directly in front of the others, so it must end with its own semicolon
 * and space.
 */
function attributesOf({ props }: Element, { align = "left", depth }: WriterMeta, firstStyles = "") {
  // The fallback is applied before the colours are looked up, so that `data-theme` names the
  // default as well.
  const theme = props?.theme || "default";
  const { background, color, border } = coloursOf(theme);
  // The margin grows by 20 pixels per level, so a depth of 2 gives `margin-left: 40px`.
  const styles = [
    `margin-left: ${20 * depth}px`,
    `text-align: ${align}`,
    "padding: .5rem .5rem .5rem 1rem",
    "margin-top: .5rem",
    "border-radius: .375rem",
    `color: ${color}`,
    `border-left: ${border}`,
    `background-color: ${background}`,
  ];
  const meta = `data-theme="${escapeHtml(theme)}" data-meta-align="${escapeHtml(align)}" data-meta-depth="${depth}"`;
  return `${meta} style="${firstStyles}${escapeHtml(styles.join("; "))};"`;
}

export const calloutExchange: Exchange = {
  readers: { DL: (node) => ({ children: readText(node.childNodes), props: { theme: node.dataset.theme ?? "" } }) },
  toHtml: (element, meta) => `<dl ${attributesOf(element, meta)}>${textToHtml(element)}</dl>`,
  toMarkdown: (element) => `> ${lineToMarkdown(element)}\n`,
  toEmail: (element, meta) =>
    `<table style="width: 100%;"><tbody style="width: 100%;"><tr><td ${attributesOf(element, meta, "font-size: 16px; line-height: 1.75rem; ")}>${textToHtml(element)}</td></tr></tbody></table>`,
};
