/*
 * Turns block metadata and loose values into strings and attribute values for HTML and markdown
 * output. One alignment default feeds both the flex value and the data attributes, so they agree
 * for a block without an alignment.
 */
import type { Align } from "#common/document/types.ts";
import type { WriterMeta } from "../exchange/exchange.ts";
import { escapeHtml } from "../exchange/text.ts";

const flexAligns: Record<string, string> = { left: "flex-start", center: "center", right: "flex-end" };

/** Media are centred by default. */
export const alignOf = ({ align = "center" }: { align?: Align }): Align => align;
export const flexAlignOf = (meta: WriterMeta) => flexAligns[alignOf(meta)] ?? "center";

export const attribute = (name: string, value: unknown) => `${name}="${escapeHtml(value)}"`;
export const attributes = (values: Record<string, unknown>) =>
  Object.entries(values)
    .map(([name, value]) => attribute(name, value))
    .join(" ");

export const metaAttributes = (meta: WriterMeta) => ({ "data-meta-align": alignOf(meta), "data-meta-depth": meta.depth });

/**
 * Needed because encodeURIComponent leaves parentheses as they are, and a closing one would end
 * the image's URL early. Whitespace is not listed and goes to that function: "a (1).png" becomes
 * "a%20%281%29.png".
 */
const urlEscapes: Record<string, string> = { "(": "%28", ")": "%29", "<": "%3C", ">": "%3E" };

/** Returns a markdown image with escaped text and URL. */
export const markdownImage = (text: unknown, url: unknown) =>
  `![${String(text ?? "").replace(/[\\[\]]/g, "\\$&")}](${String(url ?? "").replace(/[()<>]|\s/g, (sign) => urlEscapes[sign] ?? encodeURIComponent(sign))})\n`;
