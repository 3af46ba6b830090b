/*
 * Sorts the blocks of an inventory type, their fields and the options of both, without changing
 * the stored type.
 */
import type { InventoryTypeEntry } from "./store.ts";

type Ordered = { ordering: number | null };
/**
 * A missing ordering counts as 0, and equal values keep their given order. A missing list becomes
 * an empty one.
 */
const inOrder = <T extends Ordered>(list?: readonly T[] | null): T[] =>
  (list ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));

/** Returns the blocks of an inventory type with their fields, in order. */
export const blocksOf = (type?: Pick<InventoryTypeEntry, "blocks"> | null) =>
  inOrder(type?.blocks).map((block) => ({
    ...block,
    options: inOrder(block.options),
    fields: inOrder(block.fields).map((field) => ({ ...field, options: inOrder(field.options) })),
  }));

export type Block = ReturnType<typeof blocksOf>[number];
export type BlockField = Block["fields"][number];
