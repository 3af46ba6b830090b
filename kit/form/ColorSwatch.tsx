import { paletteColorOptions } from "#core/constants/options.ts";

/** Dot in a record's colour; an empty ring without one. */
export const ColorSwatch = ({ color }: { color: string }) => (
  <span
    aria-hidden
    className="size-3.5 flex-none rounded-full"
    style={
      color !== "no_color" && color in paletteColorOptions
        ? { background: `var(--${color}-mark)` }
        : { boxShadow: "inset 0 0 0 1px var(--control)" }
    }
  />
);
