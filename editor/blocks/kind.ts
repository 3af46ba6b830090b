import type { ComponentType } from "react";
import type { Align, Element, Properties } from "#common/document/types.ts";

/** Element without its children. */
export type ElementDetails = Omit<Element, "children">;
export type BlockDetails = {
  id: string;
  type: string;
  depth: number;
  align?: Align;
  /** Number of a list item within its list. */
  number?: number;
};

/** Position of an element, which can affect its appearance. */
export type ElementContext = {
  element: ElementDetails;
  block: BlockDetails;
  /** Surrounding elements, the nearest first. */
  parents: ElementDetails[];
  /** Index in each surrounding element, from the root: row and column of a cell. */
  path: number[];
};

/** Changes that the component of an element can make. In read-only documents, they only affect the display. */
export type Changes = {
  /** Merges props into an element. `quiet` changes are not made by the user and cannot be undone. */
  setProps: (elementId: string, props: Properties, options?: { quiet?: boolean }) => void;
  setAlign: (align: Align) => void;
};

export type ElementComponentProps = ElementContext & { isEditable: boolean; isSelected: boolean; changes: Changes };

/** HTML attributes. Styles use camel case and include units. */
export type ElementAttributes = { [name: string]: unknown; style?: Record<string, string | undefined> };

export type ElementKind = {
  /** "text", "plain" for text without marks, "void" for none, or the elements inside: "table-row+". */
  content: string;
  /** HTML tag. Defaults to "div". */
  tag?: string | ((context: ElementContext) => string);
  className?: string | ((context: ElementContext) => string);
  attributes?: (context: ElementContext) => ElementAttributes;
  /** Nested HTML elements; the innermost contains the content. */
  inner?: { tag: string; className?: string }[];
  /** Renders a void element, or controls next to the content of others. */
  Component?: ComponentType<ElementComponentProps>;
};

/** Block type with everything needed for displaying it. Parts for editing are in `editing.ts`. */
export type BlockKind = {
  type: string;
  /** Translation key suffix: `core:components.blocks.titles.<name>`. */
  name: string;
  icon: ComponentType<{ className?: string }>;
  /** Search terms of the insertion menu. Those that consist of symbols also convert an empty line when followed by a space. */
  shortcuts?: string[];
  /** Type of the outermost element. */
  root: string;
  elements: Record<string, ElementKind>;
  /** Initial state of the root. Defaults to an empty text. */
  create?: () => Partial<Element>;
  /** The user has nothing to enter in the block, so the cursor moves to the next line after inserting it. */
  needsNoInput?: boolean;
};
