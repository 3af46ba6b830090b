/*
 * Wraps the MUI `Grid` as a container that adds two direction aliases and a responsive default.
 * `container` follows the spread props, so callers can't turn it off, whereas they can override
 * `spacing`.
 */
import Grid, { type GridProps } from "@mui/material/Grid";

type GridContainerProps = Omit<GridProps, "direction"> & {
  direction?: GridProps["direction"] | "column-only" | "row-only";
  fullWidth?: boolean;
};

const directionAliases = { "column-only": "column", "row-only": "row" } as const;

/** Page layout: stacked on narrow screens, side by side on wide ones. */
export function GridContainer({ direction, fullWidth = false, className = "", ...props }: GridContainerProps) {
  const isAlias = typeof direction === "string" && direction in directionAliases;
  // For example, "row-only" becomes "row" at all widths; arrays and breakpoint objects pass
  // unchanged.
  const resolved = isAlias ? directionAliases[direction as keyof typeof directionAliases] : direction;
  return (
    <Grid
      spacing={2}
      {...props}
      container
      direction={(resolved ?? { xs: "column", lg: "row" }) as GridProps["direction"]}
      className={`${fullWidth ? "w-full" : ""} ${className}`}
    />
  );
}
