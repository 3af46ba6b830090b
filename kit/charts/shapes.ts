import type { CSSProperties } from "react";

/** The border between shapes that stand side by side; it leaves most of the narrowest one to be seen. */
export const borderOf = (breadth: number) => Math.min(2, breadth / 4);

/** Under the pointer the others pale to half. */
export const fade = (active: number | undefined, index: number) => active !== undefined && active !== index;

export const seriesStyle = (color: string, isPale: boolean): CSSProperties => ({
  fill: isPale ? `color-mix(in srgb, ${color} 50%, var(--surface))` : color,
  transition: "fill 200ms",
});
