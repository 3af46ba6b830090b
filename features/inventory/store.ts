import { inventory } from "#common/records/inventory.ts";
import { inventoryType } from "#common/records/inventoryType.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { itemsNames, typesNames } from "./names.ts";

const itemRelations = ["type", "user", "histories.user", "fieldValues", "valueOptions", "files"] as const;
/** An item with all its details. */
export type InventoryEntry = RecordWith<"inventory", (typeof itemRelations)[number]>;

/** Editing an item requires reading its type too, which defines the fields of the form. */
const writePermissions = { required: [itemsNames.permissions.write, typesNames.permissions.read] };

export const inventories = declareSection({
  ...itemsNames,
  one: "Inventory",
  many: "Inventory",
  record: inventory,
  path: "/inventories",
  storeKey: "inventory.common",
  relations: { list: ["type", "user"], item: itemRelations },
  event: "inventories:item.update",
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  savedListState: ["filters", "perPage", "page"],
  commandPermissions: { add: writePermissions, edit: writePermissions, copy: writePermissions },
  notCopied: ["histories"],
});

/** A type with its blocks, fields and options. */
export type InventoryTypeEntry = RecordWith<"inventoryType">;

export const inventoryTypes = declareSection({
  ...typesNames,
  one: "Type",
  record: inventoryType,
  path: "/inventories/types",
  relations: ["blocks"],
  // the item's form continues with the blocks of a selected type
  requestRelations: { select: ["blocks"] },
  event: "inventories:types.update",
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  select: { orderBy: "name", orderDir: "asc" },
  savedListState: ["perPage", "page"],
});
