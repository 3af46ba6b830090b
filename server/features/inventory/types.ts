import {
  inventoryType,
  inventoryTypeBlock,
  inventoryTypeBlockField,
  inventoryTypeBlockFieldOption,
  inventoryTypeBlockOption,
} from "#common/records/inventoryType.ts";
import { resource } from "../../engine/resource.ts";

/** What the company wants to know of its things, kind by kind. */
export const inventoryTypes = resource({
  path: "/inventories/types",
  record: inventoryType,
  rights: { read: "inventories.types.read", write: "inventories.types.write" },
  orderBy: ["name", "created_at", "updated_at"],
  counts: { inventoriesCount: "inventories" },
  event: "inventories:types.update",
  rows: [
    { record: inventoryTypeBlock },
    { record: inventoryTypeBlockField },
    { record: inventoryTypeBlockFieldOption },
    { record: inventoryTypeBlockOption },
  ],
});
