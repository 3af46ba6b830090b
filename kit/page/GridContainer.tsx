import Grid, { type GridProps } from "@mui/material/Grid";

type GridContainerProps = Omit<GridProps, "direction"> & {
  direction?: GridProps["direction"] | "column-only" | "row-only";
  fullWidth?: boolean;
};

const fixed = { "column-only": "column", "row-only": "row" } as const;

/** Page layout: stacked on narrow screens, side by side on wide ones. */
export function GridContainer({ direction, fullWidth = false, className = "", ...props }: GridContainerProps) {
  const resolved = typeof direction === "string" && direction in fixed ? fixed[direction as keyof typeof fixed] : direction;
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
