import type { Breakpoint } from "@mui/material/styles";
import type { CSSProperties, ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { ColumnWidth } from "../theme/useResponsiveColumns.ts";

/** Colour of a row's or card's edge, by the record's status. */
export type ListMarker = { color?: PaletteColor };

/** Column of a table. When space is limited, columns whose `width` starts at a wide breakpoint are hidden first. */
export type CommonTableColumn<T> = {
  title?: ReactNode;
  /** Field to sort by. Without it, the column is not sortable. */
  name?: string;
  titleClassName?: string;
  className?: string;
  /** Hides the column from users without any of these permissions. */
  needs?: readonly Permission[] | undefined;
  width?: ColumnWidth;
  /** "date" expects a date as content. Columns without a type are empty. */
  type?: "url" | "text" | "action" | "date";
  content?: (record: T) => ReactNode | DateValue;
  url?: (record: T) => string;
  state?: unknown;
  onClick?: (record: T) => void;
  /** Returns the colour of the row's edge. */
  line?: (record: T) => ListMarker | null | undefined | false;
  noPadding?: boolean;
  /** Renders the content without a wrapper, for example for several lines. */
  noTypography?: boolean;
};

/** Width of a status column: its icon and the longest word in all languages, "На рассмотрении". */
export const statusWidth = "176px";

const breakpoints = ["xs", "sm", "md", "lg", "xl", "2xl"] as const satisfies Breakpoint[];
type SizedColumn = Pick<CommonTableColumn<never>, "type" | "width">;

/** Returns the width of a column if all columns fit. */
function widthOf({ width = "auto" }: SizedColumn) {
  if (typeof width === "string") return width;
  const widest = width[breakpoints.findLast((breakpoint) => width[breakpoint]) ?? "xs"];
  return typeof widest === "number" ? `${widest}%` : (widest ?? "auto");
}
/** Checks for columns that are never hidden: the first one, actions, and those with a width in pixels. */
const isFixed = (column: SizedColumn, index: number) => !index || column.type === "action" || widthOf(column).endsWith("px");
/** Returns the minimum width in pixels. */
function minWidthOf(column: SizedColumn, index: number) {
  const pixels = /^(\d+)px$/.exec(widthOf(column))?.[1];
  if (pixels) return Number(pixels);
  if (index === 0) return 200;
  // "33 минуты назад" is the longest date.
  return column.type === "date" ? 140 : 120;
}
/** Returns the index of the first breakpoint at which the column has a width. */
const breakpointIndex = ({ width }: SizedColumn) =>
  typeof width === "object" ? breakpoints.findIndex((breakpoint) => width[breakpoint]) : 0;

/** Returns the number of columns to hide for an available width. */
export function countHiddenColumns(columns: SizedColumn[], availableWidth: number) {
  const minWidths = columns.map(minWidthOf);
  const hidingOrder = hidingOrderOf(columns);
  let missingWidth = minWidths.reduce((sum, width) => sum + width, 0) - availableWidth;
  let count = 0;
  while (missingWidth > 0 && count < hidingOrder.length) {
    missingWidth -= minWidths[hidingOrder[count]!]!;
    count++;
  }
  return count;
}

/** Returns the columns in the order in which they are hidden: by breakpoint, then from the end. */
const hidingOrderOf = (columns: SizedColumn[]) =>
  [...columns.keys()]
    .filter((index) => !isFixed(columns[index]!, index))
    .sort((a, b) => breakpointIndex(columns[b]!) - breakpointIndex(columns[a]!) || b - a);

export function hideColumns<C extends SizedColumn>(columns: C[], count: number): C[] {
  const hidden = new Set(hidingOrderOf(columns).slice(0, count));
  return columns.filter((_, index) => !hidden.has(index));
}

/** Returns the classes of a column's cells and title. */
export const cellClasses = ({ className = "", noPadding }: Pick<CommonTableColumn<never>, "className" | "noPadding">) =>
  `min-w-0 ${noPadding ? "" : "px-3 first:pl-4"} ${className}`;

/** Grid class of all rows. The widths are set once, on the table. */
export const rowGrid = "grid grid-cols-(--cols)";
export const gridVariables = (columns: SizedColumn[]) => ({ "--cols": columns.map(trackOf).join(" ") }) as CSSProperties;

/** Returns the grid track of a column. Its minimum width prevents truncated dates. */
function trackOf(column: SizedColumn, index: number) {
  const width = widthOf(column);
  const isFlexible = /^[\d.]+fr$/.test(width);
  return index > 0 && isFlexible ? `minmax(${minWidthOf(column, index)}px, ${width})` : width;
}
