// Common functions for tests of inventory.
import type { Id } from "#common/api.ts";
import type { InventoryFieldType } from "#common/inventoryFields.ts";
import {
  inventoryType,
  inventoryTypeBlock,
  inventoryTypeBlockField,
  inventoryTypeBlockFieldOption,
  inventoryTypeBlockOption,
  type InventoryBlockType,
} from "#common/records/inventoryType.ts";
import type { Testing } from "../../testing.ts";

/** Fields by name, with their options. */
const fields: Record<string, [InventoryFieldType, ...string[]]> = {
  Serial: ["TEXT"],
  Memory: ["VARIANTS", "16 GB", "32 GB"],
  Bought: ["DATE"],
  Warranty: ["PERIOD"],
  Paid: ["PRICE", "EUR"],
};
const groups: Record<string, [InventoryBlockType, ...string[]]> = {
  With: ["checkbox_group", "Bag", "Dock"],
  Owner: ["radio_group", "Ours", "Leased"],
};

/** Creates a type with all kinds of blocks and fields, and returns their ids by name. */
export function makeType({ store }: Testing, name = "Laptop"): Record<string, Id> {
  const inventoryTypeId = store.insert(inventoryType, { name });
  const ids: Record<string, Id> = { type: inventoryTypeId };
  const blockId = store.insert(inventoryTypeBlock, { inventoryTypeId, name: "Hardware", type: "field_group", ordering: 0 });
  for (const [ordering, [field, [type, ...options]]] of Object.entries(fields).entries()) {
    // The name of a period field contains the labels of both days.
    const fieldId = store.insert(inventoryTypeBlockField, { blockId, name: type === "PERIOD" ? `${field}|Until` : field, type, ordering });
    ids[field] = fieldId;
    for (const [index, label] of options.entries())
      ids[label] = store.insert(inventoryTypeBlockFieldOption, { fieldId, label, ordering: index });
  }
  for (const [index, [block, [type, ...options]]] of Object.entries(groups).entries()) {
    const blockId = store.insert(inventoryTypeBlock, { inventoryTypeId, name: block, type, ordering: index + 1 });
    for (const [ordering, label] of options.entries()) ids[label] = store.insert(inventoryTypeBlockOption, { blockId, label, ordering });
  }
  return ids;
}
