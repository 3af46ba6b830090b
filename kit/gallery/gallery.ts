import type { ComponentType } from "react";

/**
 * What a `*.gallery.tsx` beside a piece exports as default: the piece in all its states, each example under a name.
 * The gallery finds these files by itself (`npm run gallery`); the product never loads them.
 */
export type Gallery = { title: string; examples: Record<string, ComponentType> };

export const gallery = (title: string, examples: Record<string, ComponentType>): Gallery => ({ title, examples });
