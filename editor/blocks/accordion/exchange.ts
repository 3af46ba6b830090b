/*
 * Converts accordions to HTML and to email markup, and reads them back from details elements. Both
 * writers go through the items and then the lines of each item, telling headings from content by
 * the element type. Reading keeps only plain text and gives closed items, so formatting and the
 * open state do not survive a round trip.
 */
import { elementsOf, textOf } from "#common/document/document.ts";
import type { Element } from "#common/document/types.ts";
import type { Exchange, WriterMeta } from "../../exchange/exchange.ts";
import { escapeHtml, readText, textToHtml } from "../../exchange/text.ts";
import { heading, newItem } from "./items.ts";

const attributesOf = ({ align = "left", depth }: WriterMeta) => `data-meta-align="${escapeHtml(align)}" data-meta-depth="${depth}"`;

const lineToHtml = (line: Element) => (line.type === heading ? `<summary>${textToHtml(line)}</summary>` : `<p>${textToHtml(line)}</p>`);

/** Returns the plain text of HTML nodes. */
const plainTextOf = (nodes: Iterable<Node>) => textOf({ id: "", type: "", children: readText(nodes) });

const chevron =
  '<span style="position: absolute; right: 1rem; top: 50%; transform: translateY(-50%);">' +
  '<svg viewBox="0 0 30 30" style="width: 12px; height: 100%;"><polygon points="15,17.4 4.8,7 2,9.8 15,23 28,9.8 25.2,7" /></svg></span>';

/**
 * The relative position anchors the chevron to this cell. At 16 pixels per rem, the chevron takes
 * up 16 + 12 = 28 pixels from the right, within the padding of 32.
 */
const headingStyle =
  "border-radius: 0; border-width: 0; cursor: pointer; font-size: 1rem; font-weight: 500; line-height: 1.5rem; margin-bottom: 0; " +
  "padding-top: 1rem; padding-bottom: 1rem; padding-right: 2rem; position: relative; width: 100%;";
const contentStyle = "padding-bottom: 1rem; border-bottom: 1px solid #EFEFEE; font-size: .875rem; line-height: 1.25rem; overflow: hidden;";

const lineToRow = (line: Element) =>
  line.type === heading
    ? `<tr><td style="${headingStyle}">${textToHtml(line)}${chevron}</td></tr>`
    : `<tr><td style="${contentStyle}">${textToHtml(line)}</td></tr>`;

export const accordionExchange: Exchange = {
  readers: {
    DETAILS: (node) => {
      // Only a direct child counts; otherwise an item without a summary could take the heading of
      // a nested one.
      const summary = node.querySelector(":scope > summary");
      // Without a summary, nothing is filtered out: all nodes become content and the heading stays
      // empty.
      const contentNodes = [...node.childNodes].filter((child) => child !== summary);
      return { children: [newItem({ isExpanded: false }, plainTextOf(summary?.childNodes ?? []), plainTextOf(contentNodes))] };
    },
  },
  toHtml: (list, meta) => {
    const items = elementsOf(list).map((item) => `<details ${attributesOf(meta)}>${elementsOf(item).map(lineToHtml).join("")}</details>`);
    return `<div>${items.join("")}</div>`;
  },
  toEmail: (list, meta) => {
    // In emails, each level is indented by a single pixel.
    const style = `width: 100%; border-collapse: collapse; margin-left: ${meta.depth}px;`;
    // Flattening puts the rows of all items into one shared table, heading before content.
    const rows = elementsOf(list).flatMap((item) => elementsOf(item).map(lineToRow));
    return `<table ${attributesOf(meta)} style="${style}"><tbody>${rows.join("")}</tbody></table>`;
  },
};
