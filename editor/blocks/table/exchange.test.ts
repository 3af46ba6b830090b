// @vitest-environment jsdom
import { expect, test } from "vitest";
import { textOf } from "#common/document/document.ts";
import type { Block, Element } from "#common/document/types.ts";
import { readHtml } from "../../exchange/read.ts";
import { writeBlocks } from "../../exchange/write.ts";
import { newBlock } from "../newBlock.ts";

/**
 * Omits `props` entirely if none are given, so that the writers' defaults are tested too.
 */
const cellOf = (text: string, props?: object) =>
  ({ id: "c", type: "table-data-cell", children: [{ text }], ...(props && { props }) }) as Element;
const rowOf = (...cells: Element[]): Element => ({ id: "r", type: "table-row", children: cells });
/**
 * Covers the awkward cases at once: rows of different lengths, a cell without props, a width of 0,
 * and a text with a pipe, a line break and an angle bracket.
 */
const block = newBlock(
  "Table",
  {
    children: [rowOf(cellOf("Day", { asHeader: true, width: 300 }), cellOf("a|b\n<i>")), rowOf(cellOf("Monday", { width: 0 }))],
    props: { headerRow: true },
  },
  { depth: 1, align: undefined },
);

test("writes a table as HTML", () => {
  // Depth 1 gives a margin of 20px, and the undefined alignment becomes left. The columns follow
  // the first row only: 300px, then auto for the cell without a width. In the cells, both a
  // missing width and 0 are written as 200. "Day" is a `th` because of its own `asHeader`, not
  // because of the table's flag.
  expect(writeBlocks([block], "toHtml")).toBe(
    `<table style="margin-left: 20px; text-align: left" data-meta-align="left" data-meta-depth="1" data-header-row="true" data-header-column="false">
        <colgroup>
        <col style="width: 300px" /><col style="width: auto" />
        </colgroup>
        <tbody><tr><th data-width="300" rowspan="1" colspan="1">Day</th><td data-width="200" rowspan="1" colspan="1">a|b<br>&lt;i&gt;</td></tr><tr><td data-width="200" rowspan="1" colspan="1">Monday</td></tr></tbody></table>`,
  );
});

test("writes a table as markdown, with one line per row", () => {
  // The separator line has two columns like the first row, while the shorter second row is not
  // filled up.
  expect(writeBlocks([block], "toMarkdown")).toBe("| Day | a\\|b<br>&lt;i> |\n| --- | --- |\n| Monday |\n");
});

test("writes a table with styles for emails", () => {
  // Replaces only the rows. The table's props and the depth are kept, so the header flag and the
  // margin appear here as well.
  const email = writeBlocks(
    [{ ...block, value: [{ ...block.value[0]!, children: [rowOf(cellOf("Day", { asHeader: true }))] }] }],
    "toEmail",
  );
  // The table's own styles continue the same attribute after the alignment. The header cell has
  // the background of `th`, and its missing width gives auto for the column but 200 for the cell.
  expect(email).toBe(`
    <table style="margin-left: 20px; text-align: left;
border-collapse: collapse;
border-spacing: 0 0;
caption-side: bottom;
font-size: .875rem;
line-height: 1.25rem;
table-layout: fixed;
user-select: none;
overflow-x: auto;
overflow-y: hidden;
padding-bottom: .5rem;
padding-top: .5rem;
position: relative;
width: 100%;" data-meta-align="left" data-meta-depth="1" data-header-row="true" data-header-column="false">
      <colgroup>
      <col style="width: auto" />
      </colgroup>
      <tbody><tr style="position: relative;"><th style="border: 1px solid #e9e9e7;
color: inherit;
min-height: 32px;
position: relative;
vertical-align: top;
background-color: #f7f6f3;
font-size: 14px;
line-height: 20px;
max-width: 100%;
overflow-wrap: break-word;
padding: 7px 9px;
white-space: pre-wrap;
width: 100%;" data-width="200" rowspan="1" colspan="1">Day</th></tr></tbody></table>`);
});

/** Serializes a table: headers have an asterisk, and widths follow the text. */
function outline({ type, value }: Block) {
  const [table] = value as [Element];
  // `String` makes a missing width visible as "undefined", so that a dropped width differs from
  // the default of 200.
  const cellText = ({ children, props }: Element) =>
    `${props?.asHeader ? "*" : ""}${textOf({ id: "", type: "", children })}:${String(props?.width)}`;
  const rows = (table.children as Element[]).map((row) => (row.children as Element[]).map(cellText).join(" "));
  // Without header flags, two spaces follow the type, as in "Table  a:200".
  return `${type} ${table.props?.headerRow ? "row" : ""}${table.props?.headerColumn ? "column" : ""} ${rows.join(" / ")}`;
}

// Each case has a name, the HTML to read and the expected outline. In the first, the row without
// cells disappears, the cell spanning two columns becomes a single one, and "x" is a header only
// through its own tag, since just the first head row is converted. In the case with widths,
// "300px" is read as 300, while "auto" is no number and leaves the width undefined.
test.each([
  [
    "a head with two rows, and rows of different lengths",
    "<table><thead><tr><th>a</th><th>b</th></tr><tr><th>x</th></tr></thead><tbody><tr><td colspan=2>1</td></tr> <tr></tr><tr><td>2</td><td>3</td></tr></tbody><tfoot><tr><td>f</td></tr></tfoot></table>",
    "Table row *a:200 *b:200 / *x:200 / 1:200 / 2:200 3:200 / f:200",
  ],
  [
    "the paragraphs of a cell as its lines",
    "<table><tr><td>\n <p>a <b>b</b><br></p>\n <p><a href='x.com'>c</a></p> <div> </div></td><td><ul><li><p>d</p></li><li>e</li></ul></td></tr></table>",
    "Table  a b\nc:200 d\ne:200",
  ],
  [
    "a head with a header and a plain cell as two headers",
    "<table><thead><tr><th>a</th><td>b</td></tr></thead><tbody></tbody></table>",
    "Table row *a:200 *b:200",
  ],
  [
    "a table in a cell as its lines",
    "<table><tr><td>a<table><tr><td>b</td><td>c</td></tr></table></td><td>d</td></tr></table>",
    "Table  a\nb\nc:200 d:200",
  ],
  [
    "a head with plain cells as headers, and the rows of several bodies",
    "<table><thead><tr><td>a</td><td>b</td></tr></thead><tbody><tr><td>1</td></tr></tbody><tbody><tr><td>2</td></tr></tbody></table>",
    "Table row *a:200 *b:200 / 1:200 / 2:200",
  ],
  [
    "the widths and header flags of an exported table",
    '<table data-header-row="false" data-header-column="true"><tr><th data-width="300px">a</th><td data-width="auto">b</td></tr></table>',
    "Table column *a:300 b:undefined",
  ],
  ['no other value than "true" as a header flag', '<table data-header-row="TRUE"><tr><td>a</td></tr></table>', "Table  a:200"],
])("reads %s", (_, html, expected) => {
  // Comparing the whole list also checks that one block results, so a nested table must not become
  // a block of its own.
  expect(readHtml(html).map(outline)).toEqual([expected]);
});

// The reader returns undefined here, and only the paragraph after the table remains.
test("ignores a table without rows", () => {
  expect(readHtml("<table><tbody></tbody></table><p>a</p>").map(({ type }) => type)).toEqual(["Paragraph"]);
});
