import { TableRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { buildTableElements, cell, renderedWidth, isHeaderCell, row, table as root } from "./cells.ts";

// The selectors end with `:is(td,th)`. With a selector for any last child, browsers would recalculate the styles of the whole page whenever
// a menu opens.
const corners =
  "[&>tr:first-child>:is(td,th):first-child]:rounded-tl-[5px] [&>tr:first-child>:is(td,th):last-child]:rounded-tr-[5px] [&>tr:last-child>:is(td,th):first-child]:rounded-bl-[5px] [&>tr:last-child>:is(td,th):last-child]:rounded-br-[5px]";

export const table: BlockKind = {
  type: "Table",
  name: "table",
  icon: TableRegular,
  shortcuts: ["table", "||", "3x3"],
  root,
  elements: {
    [root]: {
      content: `${row}+`,
      // The line height equals that of the first line, which aligns the block's handle.
      className: "group/table grid leading-[34px] grid-cols-[minmax(0,max-content)_auto] items-start",
      inner: [
        // Wide tables scroll horizontally. The padding leaves space for the handles.
        { tag: "div", className: "-m-2 overflow-x-auto p-2" },
        { tag: "table", className: "border-separate border-spacing-0 rounded-md border border-line text-[13px]/5 font-medium" },
        { tag: "tbody", className: corners },
      ],
    },
    // Rows of imported documents can be empty.
    [row]: {
      content: `${cell}*`,
      tag: "tr",
      className: "[&+tr>*]:border-t",
      attributes: ({ element }) => ({ "data-element-id": element.id }),
    },
    [cell]: {
      content: "text",
      tag: (context) => (isHeaderCell(context) ? "th" : "td"),
      className: (context) =>
        `group/cell relative border-line px-3 py-[7px] text-inherit align-top [text-align:inherit] [&+*]:border-l ${isHeaderCell(context) ? "bg-sunken font-semibold text-ink" : ""} in-[.ProseMirror-focused]:data-[cell-selected=true]:bg-accent-soft data-[cell-selected=true]:[&_*]:selection:bg-transparent!`,
      attributes: (context) => {
        const width = `${Math.max(renderedWidth(context.element.props), 0)}px`;
        return { scope: isHeaderCell(context) ? "col" : undefined, style: { width, minWidth: width, maxWidth: width } };
      },
      // `inline-block`, because browsers copy blocks as separate lines, and a row should be one line.
      inner: [{ tag: "div", className: "inline-block w-full min-h-5 align-top" }],
    },
  },
  create: () => {
    const { children, props } = buildTableElements();
    return { children, props };
  },
};
