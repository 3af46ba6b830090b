/*
 * Computes tag, classes and attributes of the HTML element that encloses an element of a block. A
 * kind can give tag and classes as fixed values or as functions of the context, and both are
 * resolved here. Only an element without parents carries the block's id, depth and alignment.
 */
import type { Block } from "#common/document/types.ts";
import type { BlockDetails, ElementAttributes, ElementKind, ElementContext } from "../blocks/kind.ts";

export type Frame = { tag: string; className: string; attributes: ElementAttributes };

const isCount = (value: unknown): value is number => Number.isInteger(value) && (value as number) >= 0;

/** Returns the properties of a block that affect its appearance, with defaults for invalid values. */
export const blockDetailsOf = ({ id, type, meta }: Pick<Block, "id" | "type"> & { meta: Partial<Block["meta"]> }): BlockDetails => ({
  id,
  type,
  depth: isCount(meta.depth) ? meta.depth : 0,
  align: meta.align,
});

export const tagOf = ({ tag = "div" }: ElementKind, context: ElementContext) => (typeof tag === "string" ? tag : tag(context));

/** Returns tag and attributes of an element's outermost HTML element, for viewer and editor. */
export function frameOf(kind: ElementKind, context: ElementContext): Frame {
  const { className = "" } = kind;
  // The style is taken out so that the root can merge it with indentation and alignment; spreading
  // the attributes alone would replace one by the other. The kind's style comes last and wins. At
  // depth 2 the margin is 40px, at depth 0 none is set.
  const { style, ...attributes } = kind.attributes?.(context) ?? {};
  const isRoot = !context.parents.length;
  const { id, depth, align } = context.block;
  const textAttributes = kind.content === "text" ? { dir: "auto" } : {};
  return {
    tag: tagOf(kind, context),
    className: typeof className === "string" ? className : className(context),
    attributes: isRoot
      ? {
          "data-block-id": id,
          "data-meta-depth": depth || undefined,
          "data-meta-align": align,
          ...textAttributes,
          ...attributes,
          style: { marginInlineStart: depth ? `${depth * 20}px` : undefined, textAlign: align, ...style },
        }
      : { ...textAttributes, ...attributes, style },
  };
}
