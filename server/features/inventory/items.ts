import { fileInventories, userInventories } from "#common/records/added/inventory.ts";
import { inventory, inventoryFieldValue, inventoryHistory, inventoryValueOption } from "#common/records/inventory.ts";
import { oneOf } from "../../engine/filters.ts";
import type { Feature } from "../../engine/feature.ts";
import { resource } from "../../engine/resource.ts";

const items = resource({
  path: "/inventories",
  record: inventory,
  rights: { read: "inventories.module.read", write: "inventories.module.write" },
  orderBy: ["name", "status", "updated_at"],
  filters: { typeIds: oneOf("typeId"), userIds: oneOf("userId"), status: oneOf("status"), state: oneOf("state") },
  words: { inventoryTypeId: "typeId" },
  rows: [{ record: inventoryFieldValue }, { record: inventoryValueOption }, { record: inventoryHistory }],
});

/** The company's things, and who has them. */
export const inventoryItems: Feature = { ...items, extensions: [{ adds: userInventories }, { adds: fileInventories }] };
