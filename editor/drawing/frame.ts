import type { Block } from "#common/document/types.ts";
import type { BlockDetails, ElementAttributes, ElementKind, Place } from "../blocks/kind.ts";

export type Frame = { tag: string; className: string; attributes: ElementAttributes };

const isCount = (value: unknown): value is number => Number.isInteger(value) && (value as number) >= 0;

/** Returns the properties of a block that affect its appearance, with defaults for invalid values. */
export const blockDetailsOf = ({ id, type, meta }: Pick<Block, "id" | "type"> & { meta: Partial<Block["meta"]> }): BlockDetails => ({
  id,
  type,
  depth: isCount(meta.depth) ? meta.depth : 0,
  align: meta.align,
});

export const tagOf = ({ tag = "div" }: ElementKind, place: Place) => (typeof tag === "string" ? tag : tag(place));

/** Returns tag and attributes of an element's outermost HTML element, for viewer and editor. */
export function frameOf(kind: ElementKind, place: Place): Frame {
  const { look = "" } = kind;
  const { style, ...attributes } = kind.attributes?.(place) ?? {};
  const isRoot = !place.parents.length;
  const { id, depth, align } = place.block;
  return {
    tag: tagOf(kind, place),
    className: typeof look === "string" ? look : look(place),
    attributes: isRoot
      ? {
          "data-block-id": id,
          "data-meta-depth": depth || undefined,
          "data-meta-align": align,
          ...attributes,
          style: { marginLeft: depth ? `${depth * 20}px` : undefined, textAlign: align, ...style },
        }
      : { ...attributes, style },
  };
}
