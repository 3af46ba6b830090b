import { useTheme, type Breakpoint } from "@mui/material/styles";

/** A text holds everywhere. A number is a percentage, and holds from its breakpoint up to the next one named. */
export type ColumnWidth = string | Partial<Record<Breakpoint, number | string>>;

export const toGridTemplates = (columns: { width: ColumnWidth }[], breakpoints: readonly Breakpoint[]) =>
  breakpoints.map((_, index) =>
    columns
      .map(({ width }) => {
        if (typeof width === "string") return width;
        const nearest = breakpoints.slice(0, index + 1).findLast((name) => width[name]);
        const here = nearest && width[nearest];
        return typeof here === "number" ? `${here}%` : here;
      })
      .filter(Boolean)
      .join(" "),
  );

/** Turns the columns of a list into the grid of its rows, one template for each breakpoint, smallest first. */
export function useResponsiveColumns(columns: { width: ColumnWidth }[]) {
  const { breakpoints } = useTheme();
  return { gridTemplateColumns: toGridTemplates(columns, breakpoints.keys) };
}
