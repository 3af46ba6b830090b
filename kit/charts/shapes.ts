import type { CSSProperties } from "react";

/** Under the pointer the others pale to half. */
export const fade = (active: number | undefined, index: number) => active !== undefined && active !== index;

export const shapeStyle = (color: string, isPale: boolean): CSSProperties => ({
  fill: isPale ? `color-mix(in srgb, ${color} 50%, var(--surface))` : color,
  transition: "fill 200ms",
});
