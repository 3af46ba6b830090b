import type { ComponentType } from "react";
import type { Align, Element, Properties } from "#common/document/types.ts";

/** An element without what stands inside it. */
export type ElementDetails = Omit<Element, "children">;
export type BlockDetails = { id: string; type: string; depth: number; align?: Align; number?: number };

/** Where an element stands: all that its drawing may depend on. */
export type Place = {
  element: ElementDetails;
  block: BlockDetails;
  /** The elements around it, the nearest first. */
  parents: ElementDetails[];
  /** Its index within each of them, from the root down: row and column of a cell. */
  path: number[];
};

/** What a part may change. While a document is read, only its drawing changes, and nothing is written. */
export type Changes = {
  /** Merges props into an element of the block. Quiet changes are none of the user's: there is nothing to undo. */
  setProps: (elementId: string, props: Properties, how?: { quiet?: boolean }) => void;
  setAlign: (align: Align) => void;
};

export type PartProps = Place & { isEditable: boolean; isSelected: boolean; changes: Changes };

/** Attributes by their names in HTML; styles by their names in scripts, with their units. */
export type ElementAttributes = { [name: string]: unknown; style?: Record<string, string | undefined> };

export type ElementKind = {
  /** "text", "plain" for text without marks, "void" for none, or the elements inside: "table-row+". */
  content: string;
  /** The HTML element that is drawn; "div" unless said otherwise. */
  tag?: string | ((place: Place) => string);
  /** Its classes. */
  look?: string | ((place: Place) => string);
  attributes?: (place: Place) => ElementAttributes;
  /** Further HTML elements inside the first; the content stands in the innermost. */
  inner?: { tag: string; look?: string }[];
  /** The whole drawing of a void element; for others, buttons and the like beside the content. */
  Part?: ComponentType<PartProps>;
};

/** A type of block: all that is needed to show it. What only writing needs stands in its `editing.ts`. */
export type BlockKind = {
  type: string;
  /** Names its texts: `core:components.blocks.titles.<name>`. */
  name: string;
  icon: ComponentType<{ className?: string }>;
  /** Typed after "/" they find the block; those made of signs also turn an empty line into it when a blank follows. */
  shortcuts?: string[];
  root: string;
  elements: Record<string, ElementKind>;
  /** What a new root begins with; without it, an empty text. */
  create?: () => Partial<Element>;
  /** Nothing in it is to be filled in: whoever puts it in goes on in the line below. */
  isComplete?: boolean;
};
