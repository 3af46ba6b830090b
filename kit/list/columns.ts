import type { Breakpoint } from "@mui/material/styles";
import type { CSSProperties, ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { ColumnWidth } from "../theme/useResponsiveColumns.ts";

/** The colour that a record's status gives to the edge of its row or card. */
export type ListMarker = { color?: PaletteColor; shade?: number };

/** The wider the screen at which a column's width begins, the sooner it goes from a table that lacks room. */
export type CommonTableColumn<T> = {
  title?: ReactNode;
  /** What the list is sorted by once the title is pressed; without it the title is only a title. */
  name?: string;
  titleClassName?: string;
  className?: string;
  /** Whoever holds none of these keys may not read what stands here, and sees no such column. */
  needs?: readonly Permission[] | undefined;
  width?: ColumnWidth;
  /** "date" takes the date itself as content. A column without a type is empty. */
  type?: "url" | "text" | "action" | "date";
  content?: (record: T) => ReactNode | DateValue;
  url?: (record: T) => string;
  state?: unknown;
  onClick?: (record: T) => void;
  line?: (record: T) => ListMarker | null | undefined | false;
  noPadding?: boolean;
  /** The content brings its own type and more than one line. */
  noTypography?: boolean;
};

/** A column of states has room for its icon and the longest word of all languages: "На рассмотрении". */
export const stateWidth = "176px";

const steps = ["xs", "sm", "md", "lg", "xl", "2xl"] as const satisfies Breakpoint[];
type Shape = Pick<CommonTableColumn<never>, "type" | "width">;

/** The width of a column where there is room for all of them. */
function widthOf({ width = "auto" }: Shape) {
  if (typeof width === "string") return width;
  const widest = width[steps.findLast((step) => width[step]) ?? "xs"];
  return typeof widest === "number" ? `${widest}%` : (widest ?? "auto");
}
/** The first column names the record, and what has a width in pixels is a tool or a mark. */
const isFixed = (column: Shape, index: number) => !index || column.type === "action" || widthOf(column).endsWith("px");
/** "33 минуты назад" is as long as a date gets. */
const usualNeed = ({ type }: Shape, index: number) => (index ? (type === "date" ? "140" : "120") : "200");
const needOf = (column: Shape, index: number) => Number.parseInt(/^\d+(?=px$)/.exec(widthOf(column))?.[0] ?? usualNeed(column, index), 10);
const firstStep = ({ width }: Shape) => (typeof width === "object" ? steps.findIndex((step) => width[step]) : 0);

/** How many columns have to go from a table that is so wide. */
export function countDropped(columns: Shape[], room: number) {
  const needs = columns.map(needOf);
  const order = dropOrder(columns);
  let lack = needs.reduce((sum, need) => sum + need, 0) - room;
  let count = 0;
  for (; lack > 0 && count < order.length; count++) lack -= needs[order[count]!]!;
  return count;
}

/** The least important column first: those that need a wider screen, and of these the last. */
const dropOrder = (columns: Shape[]) =>
  [...columns.keys()]
    .filter((index) => !isFixed(columns[index]!, index))
    .sort((a, b) => firstStep(columns[b]!) - firstStep(columns[a]!) || b - a);

export function dropColumns<C extends Shape>(columns: C[], count: number): C[] {
  const dropped = new Set(dropOrder(columns).slice(0, count));
  return columns.filter((_, index) => !dropped.has(index));
}

/** The classes of a column's cells, its title included. */
export const cellClasses = ({ className = "", noPadding }: Pick<CommonTableColumn<never>, "className" | "noPadding">) =>
  `min-w-0 ${noPadding ? "" : "px-3 first:pl-4"} ${className}`;

/** The grid of every row of a table. Its widths are set once, on the table. */
export const rowGrid = "grid grid-cols-(--cols)";
export const gridVariables = (columns: Shape[]) => ({ "--cols": columns.map(trackOf).join(" ") }) as CSSProperties;

/** A column that has stayed gets what was reckoned for it, however small its share: a date is no use without its end. */
function trackOf(column: Shape, index: number) {
  const width = widthOf(column);
  return index && /^[\d.]+fr$/.test(width) ? `minmax(${needOf(column, index)}px, ${width})` : width;
}
