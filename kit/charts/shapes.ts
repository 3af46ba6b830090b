import type { CSSProperties } from "react";

/** Returns the border width between adjacent shapes: 2 pixels, or less if that would cover a narrow shape. */
export const borderOf = (breadth: number) => Math.min(2, breadth / 4);

/** Checks whether a shape is dimmed because another one is hovered. */
export const isDimmed = (active: number | undefined, index: number) => active !== undefined && active !== index;

export const seriesStyle = (color: string, dimmed = false): CSSProperties => ({
  fill: dimmed ? `color-mix(in srgb, ${color} 50%, var(--surface))` : color,
  transition: "fill 200ms",
});
