import { TableRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { buildTableElements, cell, renderedWidth, isHeaderCell, row, table as root } from "./cells.ts";

// "tr:last-child > :last-child", which ends with any element, makes browsers style the whole page anew for each menu that opens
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
      // lines as high as its first one: the handle of the block stands level with them
      look: "group/table grid leading-[34px] grid-cols-[minmax(0,max-content)_auto] items-start",
      inner: [
        // wide tables scroll by themselves and widen nothing around them; the room at their edges is for the grips
        { tag: "div", look: "-m-2 overflow-x-auto p-2" },
        { tag: "table", look: "border-separate border-spacing-0 rounded-md border border-line text-[13px]/5 font-medium" },
        { tag: "tbody", look: corners },
      ],
    },
    // rows of foreign documents may hold no cell at all
    [row]: { content: `${cell}*`, tag: "tr", look: "[&+tr>*]:border-t", attributes: ({ element }) => ({ "data-element-id": element.id }) },
    [cell]: {
      content: "text",
      tag: (place) => (isHeaderCell(place) ? "th" : "td"),
      look: (place) =>
        `group/cell relative border-line px-3 py-[7px] text-inherit align-top [text-align:inherit] [&+*]:border-l ${isHeaderCell(place) ? "bg-sunken font-semibold text-ink" : ""} in-[.ProseMirror-focused]:data-[cell-selected=true]:bg-accent-soft data-[cell-selected=true]:[&_*]:selection:bg-transparent!`,
      attributes: (place) => {
        const width = `${Math.max(renderedWidth(place.element.props), 0)}px`;
        return { scope: isHeaderCell(place) ? "col" : undefined, style: { minWidth: width, maxWidth: width } };
      },
      // no block: browsers copy blocks as lines, and a row as one line
      inner: [{ tag: "div", look: "inline-block w-full min-h-5 align-top" }],
    },
  },
  create: () => {
    const { children, props } = buildTableElements();
    return { children, props };
  },
};
