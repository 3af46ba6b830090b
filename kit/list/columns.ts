import type { Breakpoint } from "@mui/material/styles";
import type { ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toGridTemplates, type ColumnWidth } from "../theme/useResponsiveColumns.ts";

/** The colour that a record's status gives to the edge of its row or card. */
export type ListMarker = { color?: PaletteColor; shade?: number };

/** A column whose width begins at a breakpoint is not there on narrower screens. */
export type CommonTableColumn<T> = {
  title?: ReactNode;
  /** What the list is sorted by once the title is pressed; without it the title is only a title. */
  name?: string;
  titleClassName?: string;
  className?: string;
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

const steps = ["xs", "sm", "md", "lg", "xl", "2xl"] as const satisfies Breakpoint[];
const hiddenBelow = {
  xs: "",
  sm: "max-sm:hidden",
  md: "max-md:hidden",
  lg: "max-lg:hidden",
  xl: "max-xl:hidden",
  "2xl": "max-2xl:hidden",
};

/** The classes of a column's cells, its title included. */
export function cellClasses({
  width = "auto",
  className = "",
  noPadding,
}: Pick<CommonTableColumn<never>, "width" | "className" | "noPadding">) {
  const first = typeof width === "string" ? "xs" : steps.find((step) => width[step]);
  return `min-w-0 ${noPadding ? "" : "px-3 first:pl-4"} ${first ? hiddenBelow[first] : "hidden"} ${className}`;
}

/** The grid of every row of a table. Its widths are set once, on the table. */
export const rowGrid =
  "grid grid-cols-(--cols-xs) sm:grid-cols-(--cols-sm) md:grid-cols-(--cols-md) lg:grid-cols-(--cols-lg) xl:grid-cols-(--cols-xl) 2xl:grid-cols-(--cols-2xl)";

export function gridVariables(columns: { width?: ColumnWidth }[]) {
  const templates = toGridTemplates(
    columns.map(({ width = "auto" }) => ({ width })),
    steps,
  );
  return Object.fromEntries(steps.map((step, index) => [`--cols-${step}`, templates[index]]));
}
