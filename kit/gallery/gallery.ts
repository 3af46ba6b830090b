import type { ComponentType } from "react";

/**
 * Default export of `*.gallery.tsx` files: a component in all its states, as named examples. The gallery (`npm run gallery`) finds these
 * files automatically; the product does not include them.
 */
export type Gallery = { title: string; examples: Record<string, ComponentType> };

export const gallery = (title: string, examples: Record<string, ComponentType>): Gallery => ({ title, examples });
