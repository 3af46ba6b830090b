import { newId } from "#common/document/ids.ts";
import type { Element, Properties } from "#common/document/types.ts";
import type { ElementContext } from "../kind.ts";

export const table = "table";
export const row = "table-row";
export const cell = "table-data-cell";

/** Width of columns without a valid one, in pixels. */
export const defaultWidth = 200;
/** Returns the stored width, which can be invalid in imported documents. */
export const widthOf = (props: Properties | undefined) => props?.width || defaultWidth;
export const renderedWidth = (props: Properties | undefined) => Number(widthOf(props)) || defaultWidth;

/** Checks whether a cell is in the header row or column. The cell's own `asHeader` is only for the export. */
export const isHeaderCell = ({ parents, path }: ElementContext) =>
  (path[0] === 0 && parents[1]?.props?.headerRow === true) || (path[1] === 0 && parents[1]?.props?.headerColumn === true);

export type TableOptions = { rows?: number; columns?: number; columnWidth?: number; headerColumn?: boolean; headerRow?: boolean };

export function buildTableElements(options: TableOptions = {}): Element {
  const { rows = 3, columns = 3, columnWidth, headerColumn = false, headerRow = false } = options;
  const element = (type: string, children: Element["children"], props?: Properties): Element => ({
    id: newId(),
    type,
    children,
    ...(props && { props }),
  });
  const cellIn = (rowIndex: number) =>
    element(cell, [{ text: "" }], { asHeader: headerRow && rowIndex === 0, width: columnWidth || defaultWidth });
  const rowElements = Array.from({ length: rows }, (_, rowIndex) =>
    element(
      row,
      Array.from({ length: columns }, () => cellIn(rowIndex)),
    ),
  );
  return element(table, rowElements, { headerRow, headerColumn });
}
