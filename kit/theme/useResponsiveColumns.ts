import { useTheme, type Breakpoint } from "@mui/material/styles";

/** Width for all breakpoints, or widths by breakpoint, each valid up to the next one. Numbers are percentages. */
export type ColumnWidth = string | Partial<Record<Breakpoint, number | string>>;

/** @internal */
export const toGridTemplates = (columns: { width: ColumnWidth }[], breakpoints: readonly Breakpoint[]) =>
  breakpoints.map((_, index) =>
    columns
      .map(({ width }) => {
        if (typeof width === "string") return width;
        const nearest = breakpoints.slice(0, index + 1).findLast((name) => width[name]);
        const value = nearest && width[nearest];
        return typeof value === "number" ? `${value}%` : value;
      })
      .filter(Boolean)
      .join(" "),
  );

/** Converts column widths to CSS grid templates, one per breakpoint. */
export function useResponsiveColumns(columns: { width: ColumnWidth }[]) {
  const { breakpoints } = useTheme();
  return { gridTemplateColumns: toGridTemplates(columns, breakpoints.keys) };
}
