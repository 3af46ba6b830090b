import type { ComponentType } from "react";

/**
 * Default export of `*.gallery.tsx` files: a component in all its states, as named examples. The gallery (`npm run gallery`) finds these
 * files automatically; the product does not include them.
 */
export type Gallery = {
  title: string;
  examples: Record<string, ComponentType>;
  /** Shows one example at a time, because each of them replaces the service. */
  isSingle?: boolean;
};

export const gallery = (title: string, examples: Record<string, ComponentType>, options?: Pick<Gallery, "isSingle">): Gallery => ({
  title,
  examples,
  ...options,
});
