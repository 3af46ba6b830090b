import type { Node, ResolvedPos } from "prosemirror-model";
import type { FoundBlock } from "../core/blocks.ts";
import { elementType } from "../core/schema.ts";

/** Element in a block, with its index. */
export type FoundElement = { node: Node; pos: number; index: number; parent: Node };

/** Returns the nearest surrounding element of a type. */
export function elementAround($pos: ResolvedPos, type: string): FoundElement | undefined {
  // The block itself has a depth of 1.
  for (let depth = $pos.depth; depth > 1; depth--) {
    const node = $pos.node(depth);
    if (elementType(node) === type) return { node, pos: $pos.before(depth), index: $pos.index(depth - 1), parent: $pos.node(depth - 1) };
  }
  return undefined;
}

/** Returns the element at a path within a block, or the root of the block for an empty path. */
export function elementAt(block: FoundBlock | undefined, path: readonly number[]): FoundElement | undefined {
  let found = block && { ...block, parent: block.node };
  for (const index of path) {
    const parent = found?.node;
    const node = parent?.maybeChild(index);
    if (!parent || !node) return undefined;
    const offset = parent.children.slice(0, index).reduce((size, child) => size + child.nodeSize, 0);
    found = { node, pos: found!.pos + 1 + offset, index, parent };
  }
  return found;
}
