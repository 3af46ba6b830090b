import { paletteColors, type PaletteColor } from "#common/kinds.ts";

export const isPaletteColor = (color?: string | null): color is PaletteColor => (paletteColors as readonly string[]).includes(color ?? "");

/** The colour of a record as ticks and dots show it. Without one it stays quiet. */
export const markOf = (color?: string | null) => `var(--${isPaletteColor(color) ? `${color}-mark` : "edge"})`;
