import { paletteColors, type PaletteColor } from "#common/kinds.ts";

export const isPaletteColor = (color?: string | null): color is PaletteColor => (paletteColors as readonly string[]).includes(color ?? "");

/** Returns the CSS colour for marks and dots of a record. Without a palette colour, it is neutral. */
export const markerColor = (color?: string | null) => `var(--${isPaletteColor(color) ? `${color}-mark` : "edge"})`;
