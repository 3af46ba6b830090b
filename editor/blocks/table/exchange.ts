/*
 * Converts tables from HTML and to HTML, email HTML, plain text and markdown. Reading goes from
 * the table's rows to cells with fresh ids, and yields a draft or nothing. Both HTML forms share
 * `writeTable`, which takes the layout and styles and returns the writer. Header flags and widths
 * travel in data attributes, so a table that was written here can be read back with them.
 */
import { elementsOf, textOf } from "#common/document/document.ts";
import { newId } from "#common/document/ids.ts";
import type { Element, Properties } from "#common/document/types.ts";
import type { Exchange, Writer } from "../../exchange/exchange.ts";
import { cellToMarkdown } from "../../exchange/markdown.ts";
import { escapeHtml, readText, textToHtml } from "../../exchange/text.ts";
import type { Draft } from "../newBlock.ts";
import { cell, row, defaultWidth, widthOf } from "./cells.ts";

function readCell(node: HTMLElement, asHeader: boolean): Element {
  // Without the attribute, the width is 200. "300px" gives 300, and "auto" gives NaN, which leaves
  // the property out.
  const width = node.dataset.width === undefined ? defaultWidth : Number.parseInt(node.dataset.width, 10);
  const props = { asHeader, ...(!Number.isNaN(width) && { width }) };
  return { id: newId(), type: cell, children: readText(node.childNodes), props };
}

const rowOf = (children: Element[]): Element => ({ id: newId(), type: row, children });

/** Reads a table. Merged cells become single ones. */
function readTable(node: HTMLElement): Draft | undefined {
  const { tHead, rows } = node as HTMLTableElement;
  // `rows` includes those of the head, all bodies and the foot, but not those of nested tables.
  // Rows without cells are dropped first, so index 0 below is the first row that is kept.
  const lines = [...rows].filter(({ cells }) => cells.length);
  // A head whose rows were all empty does not count, otherwise the first body row would become a
  // header.
  const hasHead = !!tHead && tHead === lines[0]?.parentNode;
  const children = lines.map(({ cells }, index) => {
    // Word processors write header rows as the table's head, but with plain cells, which become headers.
    const isHeaderRow = hasHead && index === 0;
    return rowOf([...cells].map((cell) => readCell(cell, isHeaderRow || cell.nodeName === "TH")));
  });
  const headerRow = hasHead || node.dataset.headerRow === "true";
  // The table's content requires at least one row, so without any there is no draft.
  return lines.length ? { children, props: { headerRow, headerColumn: node.dataset.headerColumn === "true" } } : undefined;
}

type TableFormat = { before?: string; tableStyle?: string; indent: string; rowStyle?: string; cellStyle?: (tag: string) => string };

const styleAttribute = (style: string | undefined) => (style ? ` style="${style}"` : "");
/**
 * Anything but true, including a missing property, is written as "false".
 */
const flag = (props: Properties | undefined, name: string) => String(props?.[name] === true);

const writeTable =
  ({ before = "", tableStyle = "", indent, rowStyle, cellStyle }: TableFormat): Writer =>
  (element, { align = "left", depth }) => {
    const { props } = element;
    const rows = elementsOf(element).map(elementsOf);
    // Only the first row defines columns. The width is escaped because stored widths are not
    // necessarily numbers.
    const columns = rows[0]?.map(({ props }) => `<col style="width: ${props?.width ? `${escapeHtml(props.width)}px` : "auto"}" />`) ?? [];
    const cellToHtml = (one: Element) => {
      // Uses the cell's own `asHeader` and not the table's flags, so a corner cell with both flags
      // set can be a plain `td`.
      const tag = one.props?.asHeader === true ? "th" : "td";
      const style = styleAttribute(cellStyle?.(tag));
      return `<${tag}${style} data-width="${escapeHtml(widthOf(one.props))}" rowspan="1" colspan="1">${textToHtml(one)}</${tag}>`;
    };
    return [
      `${before}<table style="margin-left: ${20 * depth}px; text-align: ${escapeHtml(align)}${tableStyle}"`,
      ` data-meta-align="${escapeHtml(align)}" data-meta-depth="${depth}"`,
      ` data-header-row="${flag(props, "headerRow")}" data-header-column="${flag(props, "headerColumn")}">`,
      `\n${indent}<colgroup>\n${indent}${columns.join("")}\n${indent}</colgroup>\n${indent}<tbody>`,
      ...rows.map((cells) => `<tr${styleAttribute(rowStyle)}>${cells.map(cellToHtml).join("")}</tr>`),
      "</tbody></table>",
    ].join("");
  };

/**
 * Appended to the margin and alignment in the same `style` attribute, which is why `tableStyle`
 * starts with a semicolon.
 */
const emailTableStyles = [
  "border-collapse: collapse;",
  "border-spacing: 0 0;",
  "caption-side: bottom;",
  "font-size: .875rem;",
  "line-height: 1.25rem;",
  "table-layout: fixed;",
  "user-select: none;",
  "overflow-x: auto;",
  "overflow-y: hidden;",
  "padding-bottom: .5rem;",
  "padding-top: .5rem;",
  "position: relative;",
  "width: 100%;",
];

/**
 * Called for each cell with its tag; only the background differs between `th` and `td`.
 */
const emailCellStyles = (tag: string) => [
  "border: 1px solid #e9e9e7;",
  "color: inherit;",
  "min-height: 32px;",
  "position: relative;",
  "vertical-align: top;",
  `background-color: ${tag === "th" ? "#f7f6f3" : "transparent"};`,
  "font-size: 14px;",
  "line-height: 20px;",
  "max-width: 100%;",
  "overflow-wrap: break-word;",
  "padding: 7px 9px;",
  "white-space: pre-wrap;",
  "width: 100%;",
];

/**
 * The cells bring their own spaces: " a " and " b " become "| a | b |" with a line break.
 */
const markdownRow = (cells: string[]) => `|${cells.join("|")}|\n`;

export const tableExchange: Exchange = {
  readers: { TABLE: readTable },
  toHtml: writeTable({ indent: " ".repeat(8) }),
  toEmail: writeTable({
    before: "\n    ",
    tableStyle: `;\n${emailTableStyles.join("\n")}`,
    indent: " ".repeat(6),
    rowStyle: "position: relative;",
    cellStyle: (tag) => emailCellStyles(tag).join("\n"),
  }),
  // Cells are separated by tabs and rows by line breaks, so a line break inside a cell has to
  // become a space to keep the row on one line.
  toText: (element) =>
    elementsOf(element)
      .map((line) =>
        elementsOf(line)
          .map((one) => textOf(one).replaceAll("\n", " "))
          .join("\t"),
      )
      .join("\n"),
  toMarkdown: (element) => {
    const [first = [], ...rest] = elementsOf(element).map((line) => elementsOf(line).map((one) => ` ${cellToMarkdown(one)} `));
    // Markdown tables need a head, so the first row always serves as one, whatever the header flag
    // says. The separator gets one column per cell of that row.
    return [first, first.map(() => " --- "), ...rest].map(markdownRow).join("");
  },
};
